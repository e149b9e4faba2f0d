/// <summary>The player's side: his hero, who steers it, and whoever came along.</summary>
public partial class KQBattleManager
{
    /// <summary>Metres: how far aside of the start companions appear, how far behind it, and from one to the next. Where the hero lands, and ahead of him, the story has its people.</summary>
    const float AroundStart = 2, BehindStart = 1.3f, BetweenFollowers = .9f;

    /// <summary>Seconds between two decisions of a companion.</summary>
    const float CompanionInterval = .5f;
    const string CompanionName = "AI:{0}";

    /// <summary>Metres ahead that a new hero looks.</summary>
    const float FirstStep = .2f;

    static readonly Colour ownBar = new(.36f, .78f, .3f), ownRim = new(1, .95f, .62f);

    const string AutoFaceKey = "KQBattleManager.autoFace";

    /// <summary>The player's choice: the hero turns to the nearest enemy when it begins to shoot.</summary>
    public static bool TurnsToEnemies => Settings.GetInt(AutoFaceKey, 1) == 1;

    readonly List<KQGhostNPC> _ghostsNpc = [];

    /// <summary>Whom the player has brought along; others belong to the mission.</summary>
    readonly HashSet<LifeHandle> company = [];
    internal bool Brought(KQShell friend) => company.Contains(friend.Object.PresentLife);

    KQGhostPlayer? _ghostMe;
    KQGhostNPC? _ghostMeAuto;

    /// <summary>The hero of who plays on this machine.</summary>
    public KQShellHero? MyHero { get; set; }

    Vector3 NearStart(int before = 0)
    {
        var aside = Chance.Game.InSphere() * AroundStart;
        return KQShell.Standing(Transform.Position + new Vector3(-BehindStart - MathF.Abs(aside.X) / 4 - before * BetweenFollowers, 0, aside.Z));
    }

    void BuildPlayersSide()
    {
        createMyHero();
        foreach (var mate in Hub.TeammatesButMe.ToArray())
            switch (mate.Type)
            {
                case KQMaintitleSocial.Tab.Slaves:
                    var count = Math.Max((int)(mate.GetMinionData()?.count ?? 0), 1);
                    for (var i = 0; i < count; i++) createSlave(mate.idSlave, before: i);
                    break;
                case KQMaintitleSocial.Tab.BotUser when mate.Relationship != null:
                    createNPCTeamMate(Neighbours.InBattle(mate.Relationship.user, hired: false));
                    break;
                case KQMaintitleSocial.Tab.Rank when mate.Relationship != null:
                    createNPCTeamMate(Neighbours.InBattle(mate.Relationship.user, hired: true));
                    break;
            }
    }

    void createMyHero()
    {
        if (Me.PublicForm.Hero is not { } card || CreateHeroWithoutNetwork(card) is not { } hero) return;
        networkManager.AppendView(hero.Origin);
        MyHero = hero;
        hero._hpBar.OrNull()?.Colour = ownBar;
        if (hero.skeletonAnimation.Get<SkeletonView>() is { } view) (view.Rim, view.Foremost) = (ownRim, true);
        hero.MovingTarget = hero.Position + Vector3.UnitX * FirstStep;
        _uiBattle?.slots?.skill?.applyFury(hero);
        hero.Hurted += (_, _) => bloodScreen();
        _ghostMeAuto ??= new KQGhostNPC(hero, hero, 0, itemsDroppedOnGround);
        _ghostMeAuto.Start(AutoInterval);
        _ghostMeAuto.Stop();
        if (Hub.CurrentHero.Slots.Any(slot => slot.GetItem()?.IdData == nameof(KQModel.ItemId.autoBot))) StartAutoMode();
        AttackButton?.Initialize(hero);
        onShelled(hero);
    }

    /// <summary>The player steers this hero from now on.</summary>
    public void onShelled(KQShellHero hero)
    {
        _ghostMe = new KQGhostPlayer(hero) { autoFace = TurnsToEnemies };
        FollowHero();
        hero.pathfinding = false;
        if (_sliderHpMine != null)
        {
            _sliderHpMine.Value = hero.Hp.rate;
            hero.Hp.onChange += ShowOwnHealth;
        }
        hero.Died -= feelFaint;
        hero.Died += feelFaint;
        hero.feelAlive -= feelResecued;
        hero.feelAlive += feelResecued;
        if (_uiBattle != null)
        {
            _uiBattle.player = hero;
            _uiBattle.slots?.setup(hero.slotAbility, slot => _ghostMe.slot(null, slot), hero.slotItems, RuntimeUiGroup);
            _ghostMe.setMyPlayerInput(_uiBattle.input);
        }
        hero.Object.Name += "[myPlayer]";
    }

    void ShowOwnHealth(IMivolRadio health) => _sliderHpMine!.Value = health.rate;
    void feelFaint(object? sender, KQAttackArgs report) => Defeat(((KQShell)sender!).display);

    /// <summary>In a story and in the cheers nobody is given the turn for getting up, nor when whom he protected has fallen meanwhile.</summary>
    void feelResecued(KQShell hero, KQAttackArgs report)
    {
        if (InControlMode && !won && !ProtecteeLost) ControlMode();
    }

    void createSlave(KQModel.Minion kind, int before)
    {
        if (CreateMinion(kind, teamAlly, NearStart(before)) is not { } slave) return;
        slave.Owner = MyHero;
        if (slave is KQShell follower) company.Add(follower.Object.PresentLife);
    }

    void createNPCTeamMate(KQBackendDataUserOther user)
    {
        if (string.IsNullOrEmpty(user.Username) || user.Hero == null)
        {
            Log.Info("no teammate");
            return;
        }
        // The card belongs to the hub and comes along into the next battle too.
        if (CreateHeroWithoutNetwork(user.Hero.Named(string.Format(CompanionName, user.Hero.Username))) is not { } hero) return;
        networkManager.AppendView(hero.Origin);
        hero.Position = NearStart();
        hero.Owner = MyHero;
        hero.LiftName();
        var ghost = new KQGhostNPC(hero, hero, 0, itemsDroppedOnGround);
        ghost.Start(CompanionInterval);
        _ghostsNpc.Add(ghost);
        company.Add(hero.Object.PresentLife);
    }

    /// <summary>None when the card names a hero that this game doesn't know: cards come from other players.</summary>
    public KQShellHero? CreateHeroWithoutNetwork(KQBackendDataOtherHero card)
    {
        if (card.GetModelData()?.prefab is not { } template)
        {
            Log.Missing($"there is no hero \"{card.Name}\"");
            return null;
        }
        var hero = template.Object.Copy(KQShell.Standing(Transform.Position), Quaternion.Identity).Get<KQShellHero>()!;
        hero.initialize(card);
        hero.initialize(teamAlly, appear: true);
        return hero;
    }

    /// <summary>The hero fights by itself.</summary>
    public void StartAutoMode()
    {
        if (MyHero.IsGone()) return;
        _ghostMeAuto?.Reset();
        MyHero.pathfinding = true;
        FollowHero();
    }

    void ToggleAutoMode()
    {
        if (_ghostMeAuto is not { Running: true })
        {
            StartAutoMode();
            return;
        }
        _ghostMeAuto.Stop();
        (MyHero!.pathfinding, MyHero.AttackAllowed) = (false, false);
    }

    public void autoFace(float value)
    {
        Settings.Set(AutoFaceKey, value > 0 ? 1 : 0);
        _ghostMe?.autoFace = TurnsToEnemies;
    }
}
