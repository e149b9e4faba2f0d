/// <summary>Stages with gift boxes and tombs, whose places are called by number.</summary>
public abstract class JuskStageManager2 : KQStageManager2
{
    /// <summary>Metres from the hero to the next gift box, how far aside it may stand, and its height above the ground.</summary>
    const float GiftAhead = 10, GiftAside = 4, GiftHeight = .457f;
    const float AfterBanner = 2;                                    // seconds

    public SceneObject? JuskSingletonObject;
    [SceneSet] public Transform? _giftboxGroup;
    [SceneSet] public Transform[] GiftboxGroup = [];
    public int _giftboxNumber;
    [SceneSet] public Transform? _triggerGroup;
    [SceneSet] public MivolHVSConditionCollider[] TriggerGroup = [];

    /// <summary>Sections with their ways out.</summary>
    [SceneSet] public Transform? _gogogoGroup;
    [SceneSet] public KQSectionData[] GogogoGroup = [];
    [SceneSet] public Transform? _positionGroup;
    [SceneSet] public Transform[] PositionGroup = [];
    [SceneSet] public Transform? _fireGroup;
    [SceneSet] public Collider[] FireGroup = [];
    [SceneSet] public SceneObject? bodyfireFX;
    [SceneSet] public Transform? _tombGroup;
    [SceneSet] public Transform[] TombGroup = [];
    public float _groundHeight;

    /// <summary>Scripts run it first and wait for its end: before, the lists are empty.</summary>
    public override IEnumerator sectionInitial()
    {
        _JuskUtility.CreateSingletonObject(ref JuskSingletonObject);
        var toolkit = JuskBattleSingleton.Instance;
        toolkit.copyConcatByFor(_giftboxGroup, ref GiftboxGroup);
        toolkit.initGiftBoxies(GiftboxGroup);
        _giftboxNumber = GiftboxGroup.Length;
        toolkit.copyConcatByFor(_triggerGroup, ref TriggerGroup);
        toolkit.copyConcatByFor(_gogogoGroup, ref GogogoGroup);
        toolkit.copyConcatByFor(_positionGroup, ref PositionGroup);
        toolkit.copyConcatByFor(_tombGroup, ref TombGroup);
        toolkit.initTomb(TombGroup);
        yield return WaitFrameEnd.Instance;
    }

    /// <summary>Puts the next gift box in the hero's way.</summary>
    public void SetGiftbox()
    {
        if (--_giftboxNumber < 0)
        {
            Log.Info("[Giftbox] Not enough giftbox...");
            return;
        }
        var place = HeroPosition + new Vector3(GiftAhead, 0, Chance.Game.Range(-GiftAside, GiftAside));
        GiftboxGroup[_giftboxNumber].Position = Ground.Nearest(place) + Vector3.UnitY * GiftHeight;
    }

    public KQShellMinion? CreateStorySherif(Transform tr)
    {
        if (Hub.GetResourceCache<KQShellMinion>("Shells/[storySherif]")?.Object.Copy() is not { } copy) return null;
        copy.SetActive(true);
        var sheriff = copy.Get<KQShellMinion>()!;
        sheriff.Owner = MyHero;
        sheriff.initialize(BattleManager.teamHero, appear: true);
        sheriff.Position = tr.Position;
        return sheriff;
    }

    public IEnumerator StartDialouge(string DialougeNumber)
    {
        yield return StartRoutine(Briefing(DialougeNumber));
        BattleManager.UIStart();
        yield return new WaitSeconds(AfterBanner);
    }
}
