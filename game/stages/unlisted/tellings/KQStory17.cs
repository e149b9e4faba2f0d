/// <summary>Mission 2-7 told anew: two rookies fight behind a barrier that nobody gets through, and look for their colleagues.</summary>
public class KQStory17 : KQStageManager2
{
    const float Behind = 4;                                         // metres from the hero

    /// <summary>Of the friends whom they find: the one to whom the last rookie walks.</summary>
    const int Friend = 3;

    /// <summary>The ways out of sections 0 to 5.</summary>
    [SceneSet(Minimum = 6)] public KQSectionData[] Trigger = [];

    /// <summary>Where the first fight is fought. The camera looks at the fourth place.</summary>
    [SceneSet(Minimum = 5)] public Transform[] First_ZombiesPos = [];

    /// <summary>The barrier, and what stands where the colleagues are found.</summary>
    [SceneSet(Minimum = 2)] public SceneObject[] War_In_The_Wall = [];

    /// <summary>The colleagues, hidden until they are found.</summary>
    [SceneSet(Minimum = Friend + 1)] public KQShellMinion[] PoliceSaistes2 = [];

    /// <summary>
    /// Empty until First_war fills them, and an entry may be null, so readers go through Lives, a
    /// null check or ?. first. From section05 on, PoliceSaistes holds the last rookie instead of
    /// the first two.
    /// </summary>
    public KQShellMinion?[] First_Zombies = [], PoliceSaistes = [];

    /// <summary>So the first fight lasts until somebody comes.</summary>
    public KQMBuff? storydf;

    public override IEnumerator sectionInitial()
    {
        MivolPoolPoolKit.PreSpawn(Minion.ZombieBadass_melee, Minion.ZombieOrvik_diddy, Minion.PoliceDidaDaZez_pistol, Minion.PoliceBadass_gatling);
        // One buff object serves all seven fighters. Its duration of 999 outlasts the opening; it
        // is taken off by its id, from the zombies in section01 and from the rookies in section02.
        storydf = new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = 999, value = 500 };
        BattleManager.StoryMode();
        // Has to run before the loops below, which would otherwise go over empty arrays and
        // protect nobody.
        First_war();
        foreach (var zombie in First_Zombies) zombie?.AddBuff(storydf);
        foreach (var rookie in PoliceSaistes)
        {
            if (rookie == null) continue;
            rookie.AddBuff(storydf);
            rookie.BeCameraPrisoned = false;
        }
        yield return new WaitSeconds(5);
        yield return Dialouge("2_7_1");
        BattleManager.watchAndFollow(First_ZombiesPos[3]);
        yield return new WaitSeconds(1.5f);
        yield return Dialouge("2_7_2");
        FollowHero();
        yield return new WaitSeconds(1);
        BattleManager.ControlMode();
        BattleManager.UIStart();
        _JuskUtility.ShowQuestText(true, "幫助菜鳥警察找到同伴");
        HeroTriggerToNextSection(Trigger[0].ExitTrigger!, changeWall: true);
    }

    public void First_war()
    {
        PoliceSaistes = new KQShellMinion?[2];
        First_Zombies = new KQShellMinion?[5];
        // Rookies and zombies share the same places: 0 and 1 are used by both, so each rookie
        // starts face to face with a big zombie. Places 2 to 4 belong to zombies alone.
        for (var i = 0; i < PoliceSaistes.Length; i++)
            PoliceSaistes[i] = npcMinion(Minion.PoliceDidaDaZez_pistol, First_ZombiesPos[i].Position, BattleManager.teamHero);
        // Indices 0 and 1 become ZombieBadass_melee, 2 to 4 ZombieOrvik_diddy. The highest index,
        // 4, is why five places are required.
        for (var i = 0; i < First_Zombies.Length; i++)
            First_Zombies[i] = npcMinion(i < 2 ? Minion.ZombieBadass_melee : Minion.ZombieOrvik_diddy, First_ZombiesPos[i].Position, BattleManager.teamEnemy);
    }

    /// <summary>The barrier opens.</summary>
    public override IEnumerator section01()
    {
        // The barrier goes first, then the zombies lose their protection. The rookies keep theirs
        // until section02, so they have it for the whole of this fight.
        ClearAway(War_In_The_Wall[0]);
        foreach (var zombie in First_Zombies.Where(Lives)) zombie!.RemoveAllBuffWithId(KQMBuff.Ids.SkullDefence);
        yield return new WaitSeconds(1);
        ClearToTriggerToNextSection(Trigger[1]);
    }

    /// <summary>The rookies come along.</summary>
    public override IEnumerator section02()
    {
        yield return new WaitSeconds(1);
        foreach (var rookie in PoliceSaistes)
        {
            // A rookie who is missing or dead is passed over; the section goes on with one or
            // none.
            if (!Lives(rookie)) continue;
            rookie.RemoveAllBuffWithId(KQMBuff.Ids.SkullDefence);
            rookie.Owner = MyHero;
            rookie.Talk("Thx!!");
        }
        ClearToTriggerToNextSection(Trigger[2]);
    }

    /// <summary>
    /// The trigger has the number of its section, here and in the others. Fight is handed what
    /// comes next as a callback.
    /// </summary>
    public override IEnumerator section03() => Fight(() => ClearToTriggerToNextSection(Trigger[3]), after: 1);
    public override IEnumerator section04() => Fight(() => ClearToTriggerToNextSection(Trigger[4]), after: 1);

    /// <summary>There they are.</summary>
    public override IEnumerator section05()
    {
        Enlist(PoliceSaistes2, BattleManager.teamHero);
        foreach (var friend in PoliceSaistes2)
        {
            friend.BeCameraPrisoned = false;
            friend.StoryMode();
            friend.FaceRight = false;
        }
        MyHero?.Talk("!!");
        yield return new WaitSeconds(.5f);
        BattleManager.StoryMode();
        // The field is emptied so that no fight disturbs the meeting. That is also why this
        // section ends with a plain hero trigger and asks for no clear.
        BattleManager.KillAllEnemies();
        yield return new WaitSeconds(1);
        BattleManager.watchAndFollow(PoliceSaistes2[Friend].Transform);
        // The old rookies leave while the camera is turned to the friend. This has to happen
        // before the array is replaced below, which drops the references to them.
        foreach (var rookie in PoliceSaistes)
            if (Lives(rookie)) rookie.despawn();
        // A single new rookie starts to the left of the hero: with the hero at X 30, he stands at
        // 26.
        var last = npcMinion(Minion.PoliceDidaDaZez_pistol, HeroPosition - Vector3.UnitX * Behind, BattleManager.teamHero);
        // The array keeps its two entries, but both are the same unit: a loop over them would
        // treat him twice.
        PoliceSaistes = [last, last];
        yield return new WaitSeconds(1.8f);
        // Asked after the wait, since he may never have been created or may have died by now.
        if (Lives(last))
        {
            last.BeCameraPrisoned = false;
            // He is sent to the friend twice over: at once through MovingTarget, and through his
            // chase state for when no enemies are left.
            last.MovingTarget = PoliceSaistes2[Friend].Position;
            last.ChaseState.MoveToWhenNoEnemiese = PoliceSaistes2[Friend].Transform;
        }
        BattleManager.ControlMode();
        War_In_The_Wall[1].SetActive(true);
        HeroTriggerToNextSection(Trigger[5].ExitTrigger!, changeWall: true);
    }

    public override IEnumerator section06() => Win(after: 1);
}
