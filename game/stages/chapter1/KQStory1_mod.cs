/// <summary>
/// Mission 1-1, the first evening: one control after another, each on a page that stops the time until the player has used
/// it. Then the sheriff is rescued, with the first ultimate. <see cref="LessonPage"/> holds the pages, _JuskTutoringStory01
/// hears their buttons.
/// </summary>
public partial class KQStory1_mod : KQSceneStory1_dorgaTemplate
{
    public SceneObject? JuskSingletonObject;
    [SceneSet(Needed = true)] public SceneObject? _tutoringBackground;

    // Pages, and hints that stay beside the buttons for a while
    [SceneSet(Needed = true)] public SceneObject? _tutoring_Move, _tutoring_Dash, _tutoring_Melee_Pepper01, _tutoring_Melee_Pepper02, _tutoring_Melee_Cherry,
        _tutoring__Gun01, _tutoring__Gun02, _tutoring__Gun03, _tutoring_Grenade, _tutoring_Skill_Pepper, _tutoring_Skill_Cherry;
    [SceneSet(Needed = true)] public SceneObject? _tipsMoveBase, _tipsMoveText, _tips_Dash, _TipsMelee_Pepper, _TipsMelee_Cherry, _tips_Gun, _tips_Grenade, _tips_Skill_solt_Pepper, _tips_Skill_Cherry;
    [SceneSet] public Label? _text_Dash, _text_Gun, _text_GunMove, _text_MoveText, _text_Grenade, _text_Skill_Pepper, _text_Skill_solt_Pepper, _text_Skill_Cherry, _text_Melee_Pepper, _text_Melee_Cherry;

    // The street
    [SceneSet(Needed = true)] public MivolHVSConditionCollider? _triggerLight01, _triggerLight02, _triggerLight04;
    [SceneSet] public SceneObject? _FX_Exit01, _Supply2, _Supply3;
    [SceneSet(Needed = true)] public SceneObject? _CamGuard1, _CamGuard2, _CamGuard3;
    [SceneSet(Needed = true)] public Transform? _position0A, _position0B, _position0C, _position0D, _positionD, _positionE, _positionF, _positionG,
        _positionJ, _positionK, _positionL, _positionM, _positionN, _positionP, _positionQ, _positionR, _positionS, _positionT, _positionU,
        _position2A, _position2B, _position2C;

    /// <summary>Whether the walk to the sheriff has a quest text.</summary>
    [SceneSet] public bool bQuest = true;

    /// <summary>
    /// The hero's slots from before the lesson. Null means that there was nothing worth giving
    /// back, and he keeps what the lesson has put on him.
    /// </summary>
    KQBackendDataHeroSlot[]? own;
    /// <summary>
    /// What the lesson has added to the inventory. Clothes that were already there are not among
    /// it.
    /// </summary>
    KQBackendDataItem[] lent = [];

    protected static KQMHero.Name Hero => Me.HeroMain;

    /// <summary>
    /// Built anew at each call, so it has the buttons only after FindControls has run. The dash
    /// brings the grenade with it, for both fields hold the same group.
    /// </summary>
    SceneObject?[] Thumbs => [_soltMelee, _clipAmmo, _soltStatus, _soltSetting, _soltMoveBase, _soltMoveStick, _soltDash];
    /// <summary>
    /// The two tips for the ultimate are missing here; section17 names them besides.
    /// </summary>
    SceneObject?[] Tips => [_tips_Grenade, _tips_Gun, _TipsMelee_Cherry, _TipsMelee_Pepper, _tips_Dash, _tipsMoveBase, _tipsMoveText];

    /// <summary>
    /// 22 troops for 22 places: 1 and 3 for the dash, 4 and 5 for the gun, 6 and 3 at the rescue.
    /// Taken in this order, the 21st, the ZombieChobby_melee, falls to _position2B, where section16
    /// points the camera. A place more or less in an earlier section would shift him.
    /// </summary>
    public override Troop[] troopsCalledOnlyOnce => Singles((Minion.ZombieDidaDaZez, 20), (Minion.ZombieChobby_melee, 1), (Minion.ZombieDidaDaZez, 1));

    public override void beforeBattleManagerInitialized()
    {
        base.beforeBattleManagerInitialized();
        var hero = Me.Heros[Hero];
        // Copied before HeroSlotsForDemo, which clears the list. A hero with progress always gets
        // his slots back, a new one only if his player has chosen something for him.
        if (hero.CompaignProgress > 0 || hero.Slots.Any(place => WasChosen(place, hero))) own = [.. hero.Slots];
        // The bag before against the bag after gives what was lent: ten things on a first evening,
        // four if the clothes are already there.
        var bag = Me.Inventory.ToArray();
        HeroSlotsForDemo();
        lent = [.. Me.Inventory.Except(bag)];
    }

    /// <summary>A hero comes with his weapon and a melon. Whatever else he wears his player has given him.</summary>
    static bool WasChosen(KQBackendDataHeroSlot place, KQBackendDataHero hero) => place.GetItem()?.GetModelData() is { } worn
        && worn.id != hero.GetModelData()?.defaultWeapon?.id && worn.id != nameof(ItemId.icon_Food_Meron_Reward_1);

    /// <summary>
    /// Who plays the evening again, or was dressed for it, has his own things on when he comes home, and no second set of the
    /// lesson's. On his first evening these fill the places that his player has left empty: without clothes he loses 1-2.
    /// </summary>
    public override void AfterBattleManagerInitialized()
    {
        // Stands before the early return, because the lesson needs its buttons whether or not
        // slots are given back.
        FindControls();
        if (own == null) return;
        var hero = Me.Heros[Hero];
        // Copied before the list is cleared, since Fill still takes its gifts from it.
        var lesson = hero.Slots.ToArray();
        hero.Slots.Clear();
        foreach (var place in own) hero.Slots.Add(place);
        if (hero.CompaignProgress == 0) Fill(hero, lesson);
        // Comes after Fill, which may have put lent things into empty places: those a slot points
        // to stay, the rest goes.
        Me.Inventory.RemoveAll(item => lent.Contains(item) && !hero.Slots.Any(place => place.ItemObjectId == item.ObjectId));
    }

    /// <summary>Clothes first, and no more than he can carry.</summary>
    static void Fill(KQBackendDataHero hero, KQBackendDataHeroSlot[] lesson)
    {
        // equip adds four weapons and then six clothes, so backwards the belt comes first, the
        // armor sixth and the melee weapon last.
        foreach (var gift in lesson.Reverse())
        {
            var place = hero.Slots[gift.Name];
            // A melon counts as an empty place; anything else that he wears is left alone.
            if (place.GetItem() is { } worn && worn.IdData != nameof(ItemId.icon_Food_Meron_Reward_1)) continue;
            // With a capacity of 20 and 14 in the other places, a gift of 5 makes 19 and is taken.
            // A next one of 3 would make 22 and is passed over, but a lighter one after it may
            // still fit.
            if (hero.Slots.WeightBeside(null, place) + (gift.GetItem()?.GetWeight() ?? 0) <= hero.GetWeightCapacity()) place.ItemObjectId = gift.ItemObjectId;
        }
    }

    static void Quest(string text) => JuskBattleSingleton.Instance.ShowQuestText(true, text);
    void HideQuest() => BattleManager.questGroup?.SetActive(false);

    /// <summary>
    /// No lesson lies over another page: who has fallen decides first whether he gets up, and who paused in this very tick
    /// comes back first.
    /// </summary>
    void OpenPage(SceneObject? page, params SceneObject?[] hidden)
    {
        if (Elsewhere)
        {
            StartRoutine(OpenAfterwards(page, hidden));
            return;
        }
        Show(_tutoringBackground, page);
        HideQuest();
        Hide(hidden);
        // Stays so until ClosePage: each page needs a way out that calls it, or the battle stands
        // still.
        BattleManager.FreezeAll = true;
    }

    bool Elsewhere => Clock.Paused || MyHero is { Dead: true };

    IEnumerator OpenAfterwards(SceneObject? page, SceneObject?[] hidden)
    {
        while (Elsewhere) yield return null;
        // Goes through the whole check again instead of opening the page itself.
        OpenPage(page, hidden);
    }

    /// <summary>
    /// Without arguments it only takes the background away and lets the time run. A second call
    /// changes nothing, so a page's button and the section after it may both close.
    /// </summary>
    void ClosePage(params SceneObject?[] pages)
    {
        Hide(pages);
        Hide(_tutoringBackground);
        BattleManager.FreezeAll = false;
    }

    /// <summary>A light goes out when he has come: it calls nobody back during the next lesson.</summary>
    void WhenHeroFollows(MivolHVSConditionCollider light, Action then) => WhenHeroComes(light, () =>
    {
        // Hidden before the action, which may already lead into the next section.
        Hide(light.Object);
        then();
    });

    // Moving

    public override IEnumerator section01() => tutorialStart();

    public override IEnumerator tutorialStart()
    {
        HideQuest();
        // The evening starts without buttons. Each section shows the ones it has taught, and the
        // ultimate's comes last, in section15.
        Hide([.. Thumbs, _soltGun, _soltGrenade, _soltSkill]);
        Show(_CamGuard1);
        yield return new WaitSeconds(1.5f);
        if (BattleManager.stickInputManager is { } stick) stick.attackInputEnabled = false;
        OpenPage(_tutoring_Move);
    }

    public void EndStickmoveTutoring()
    {
        ClosePage(_tutoring_Move);
        goToSection(2);
    }

    public override IEnumerator section02()
    {
        LocalizateTips();
        _JuskUtility.CreateSingletonObject(ref JuskSingletonObject);
        // The button has closed it already; this holds for whoever enters the section another way.
        ClosePage(_tutoring_Move);
        // Only what is needed for walking. The whole of Thumbs would give away melee and dash
        // before their lessons.
        Show(_soltMoveBase, _soltMoveStick, _tipsMoveBase, _tipsMoveText, _soltSetting);
        Quest("移動練習");
        yield return new WaitSeconds(.1f);
        Arrow();
        WhenHeroFollows(_triggerLight01!, () =>
        {
            // The guards change as the hero comes on: the second replaces the first here, and the
            // third the second in section12.
            Hide(_CamGuard1);
            Show(_CamGuard2);
            goToSection(3);
        });
    }

    // The first zombie, and away from it

    public override IEnumerator section03()
    {
        yield return new WaitSeconds(.5f);
        HideArrow();
        Release(_position0A);
        yield return new WaitSeconds(.5f);
        Hide(_tipsMoveBase, _tipsMoveText);
        yield return new WaitSeconds(2.5f);
        HideArrow();
        // Three seconds after the release, so the zombie is there when the time stops. The buttons
        // are named one by one because no others are out yet.
        OpenPage(_tutoring_Dash, _soltSetting, _soltMoveBase, _soltMoveStick);
    }

    public IEnumerator EndDashTutoring()
    {
        ClosePage(_tutoring_Dash);
        Hide(_tips_Dash, _tipsMoveBase, _tipsMoveText);
        yield return WaitFrameEnd.Instance;
        goToSection(4);
    }

    public override IEnumerator section04()
    {
        ClosePage(_tutoring_Dash);
        Hide(_FX_Exit01);
        Show(_soltDash, _soltSetting, _soltMoveBase, _soltMoveStick, _tips_Dash);
        Quest("衝刺練習");
        // The tip has 3.5 seconds. Three zombies come at 4, and at 7.8 the melee page opens,
        // whether or not he has dashed.
        yield return new WaitSeconds(3.5f);
        Hide(_tips_Dash, _tipsMoveBase, _tipsMoveText);
        yield return new WaitSeconds(.5f);
        Release(_position0B, _position0C, _position0D);
        yield return new WaitSeconds(1.3f + 2.5f);
        StartMeleeTutoring01();
    }

    // Melee

    void StartMeleeTutoring01()
    {
        if (Hero is not (KQMHero.Name.Rizade or KQMHero.Name.Vizoro)) Log.Info("Not Vizoro or Rizade...");
        // Here Rizade is the exception, at the ultimate it is Vizoro. Any third hero therefore
        // gets the Cherry page for melee and the Pepper page for the ultimate.
        OpenPage(Hero == KQMHero.Name.Rizade ? _tutoring_Melee_Pepper01 : _tutoring_Melee_Cherry, _soltSetting, _soltMoveBase, _soltMoveStick, _soltDash);
    }

    public void ContinuePepperMeleeTutoring02()
    {
        // Only the pages change. ClosePage isn't called, so the background stays and the time
        // still stands.
        Hide(_tutoring_Melee_Pepper01);
        Show(_tutoring_Melee_Pepper02);
    }

    public void EndMeleeTutoring()
    {
        if (Hero is not (KQMHero.Name.Rizade or KQMHero.Name.Vizoro)) Log.Info("Hero Name Error...");
        // Closes all three, since which one was open depends on the hero.
        ClosePage(_tutoring_Melee_Pepper01, _tutoring_Melee_Pepper02, _tutoring_Melee_Cherry);
        goToSection(5);
    }

    public override IEnumerator section05()
    {
        ClosePage();
        Show(Hero == KQMHero.Name.Rizade ? _TipsMelee_Pepper : _TipsMelee_Cherry);
        Hide(_triggerLight02!.Object);
        // From here on the melee button and the ammunition are out with the rest, as the later
        // pages hide and show Thumbs as a whole.
        Show(Thumbs);
        Quest("近戰武器練習");
        // Who has found the key by himself may have beaten them already.
        ClearAfterwards(ClearToNextSection);
        yield break;
    }

    public override IEnumerator section06()
    {
        Hide(_TipsMelee_Cherry, _TipsMelee_Pepper, _tips_Dash, _tipsMoveBase, _tipsMoveText);
        HideQuest();
        yield return new WaitSeconds(1);
        Arrow();
        WhenHeroFollows(_triggerLight02!, () =>
        {
            HideArrow();
            goToSection(7);
        });
        Show(_Supply3);
    }

    // The gun

    public override IEnumerator section07()
    {
        yield return new WaitSeconds(1);
        Release(_positionD, _positionE, _positionF, _positionG);
        yield return new WaitSeconds(2);
        // Two seconds after the four troops are released. The gun is not in the list, for it
        // hasn't been shown yet.
        OpenPage(_tutoring__Gun01, Thumbs);
    }

    public void ContinueGun3()
    {
        Hide(_tutoring__Gun02);
        Show(_tutoring__Gun03);
    }

    /// <summary>
    /// Leaves the pages open: section08 closes them itself when it starts.
    /// </summary>
    public void GunFight01() => goToSection(8);

    public void EndGunTutoring()
    {
        ClosePage(_tutoring__Gun01, _tutoring__Gun02, _tutoring__Gun03);
        goToSection(8);
    }

    public override IEnumerator section08()
    {
        ClosePage(_tutoring__Gun01, _tutoring__Gun02, _tutoring__Gun03);
        Show([.. Thumbs, _soltGun]);
        Quest("槍枝射擊練習");
        yield return WaitFrameEnd.Instance;
        // One frame after its button, on which FindControls has hung it.
        Show(_tips_Gun);
        ClearAfterwards(ClearToNextSection);
    }

    public override IEnumerator section09()
    {
        Hide(_tips_Gun, _TipsMelee_Cherry, _TipsMelee_Pepper, _tips_Dash, _tipsMoveBase, _tipsMoveText);
        yield return new WaitSeconds(1);
        gunPractice();
        // Half a second between the release and the question whether the street is clear, so that
        // the five can be there to be counted.
        yield return new WaitSeconds(.5f);
        ClearAfterwards(ClearToNextSection);
    }

    protected virtual void gunPractice() => Release(_positionJ, _positionK, _positionL, _positionM, _positionN);

    // The grenade

    public override IEnumerator section10()
    {
        yield return new WaitSeconds(3);
        OpenPage(_tutoring_Grenade, [.. Thumbs, _soltGun]);
        // The grenade goes into the shared place while its button is hidden by the page. If the
        // page has to wait, the exchange is made all the same.
        Take(KQBackendHeroSlot.Name.subWeaponMinor);
    }

    public void EndGrenadeTutoring()
    {
        ClosePage(_tutoring_Grenade);
        goToSection(11);
    }

    public override IEnumerator section11()
    {
        ClosePage(_tutoring_Grenade);
        Show([.. Thumbs, _soltGun, _soltGrenade, _tips_Grenade]);
        Quest("手榴彈練習");
        // Time to try the grenade. The lesson goes on after seven seconds, whether or not one was
        // thrown.
        yield return new WaitSeconds(7);
        goToSection(12);
    }

    public override IEnumerator section12()
    {
        // The dash comes back into the shared place; from now on the button dashes again.
        Take(KQBackendHeroSlot.Name.subWeaponMajor);
        Arrow();
        Hide(Tips);
        if (bQuest) Quest("找尋警長");
        else HideQuest();
        yield return new WaitSeconds(1);
        // This trigger starts the scene with the sheriff. It is shown only now, and section13
        // begins to listen to it once the hero has passed the light.
        Show(trigger!.Object, _Supply2);
        WhenHeroFollows(_triggerLight04!, () =>
        {
            Hide(_CamGuard2);
            Show(_CamGuard3);
            goToSection(13);
        });
    }

    /// <summary>
    /// Called by section02, before the first tip is shown. A text without a translation stays as it
    /// is written here.
    /// </summary>
    void LocalizateTips()
    {
        foreach (var (label, text) in (ReadOnlySpan<(Label?, string)>)
        [
            (_text_Dash, "點我衝刺"), (_text_Gun, "按住我, 使用槍枝攻擊"), (_text_GunMove, "按住, 面向敵人, 同時移動角色"), (_text_MoveText, "滑動UI, 可移動英雄"),
            (_text_Grenade, "投擲手榴彈練習"), (_text_Skill_Pepper, "時效內, 攻擊力大增"),
            // Only one of them slows time down.
            (_text_Skill_solt_Pepper, Hero == KQMHero.Name.Rizade ? "點我施放技能 時間緩速" : "施放大絕招練習"),
            (_text_Skill_Cherry, "點我招換 帽子先生"), (_text_Melee_Pepper, "按住, 遠距離手槍 近距離短刀"), (_text_Melee_Cherry, "按住我, 使用近戰攻擊"),
        ])
            label?.Text = Hub.Model.localizeWithOriginalText(text) ?? text;
    }
}

/// <summary>The same evening without the second shooting practice: the grenade comes at once.</summary>
public class KQStory1_mod_dorga : KQStory1_mod
{
    /// <summary>
    /// gunPractice isn't called, so the places J to N stay empty and the grenade's page follows the
    /// first shooting directly.
    /// </summary>
    public override IEnumerator section09()
    {
        goToSection(10);
        yield break;
    }
}
