/// <summary>Five very strong policemen stand in the way and mean well. The one with the gun must arrive.</summary>
public class KQRedRoutineGachimuchiCop : KQStageManager2
{
    /// <summary>
    /// The index is that of the cop who speaks, so the order must match the places in section01.
    /// The length also sets how many melee policemen sectionInitial asks for.
    /// </summary>
    static readonly string[] greetings = ["BOY NEXT \n DOOR", "Oh I see(^ω^)", "I like your \n challenge", "Oh ho ho ho,\n get it up!", "Oh my \n shoulder!"];

    /// <summary>The third is where he goes.</summary>
    [SceneSet(Needed = true)] public KQSectionData? trigger1, trigger2, trigger3;
    [SceneSet(Needed = true)] public Transform? Shinnipori1, Shinnipori2, Shinnipori3, Shinnipori4, Shinnipori5;

    public override IEnumerator sectionInitial()
    {
        // Starts at 1 because index 0 belongs to the gunner: five greetings make four melee
        // policemen, and the line below adds the one with the gun.
        for (var i = 1; i < greetings.Length; i++) StageSpawn(Minion.PoliceBadass_melee);
        StageSpawn(Minion.PoliceBadass_gatling);
        BattleManager.PrisonCameraAtHeroPosition();
        HoldBefore(trigger1!.ExitTrigger!);
        yield return new WaitSeconds(3);
        HeroTriggerToNextSection(trigger1!.ExitTrigger!, changeWall: true);
    }

    public override IEnumerator section01()
    {
        BattleManager.watchAndFollow(Shinnipori1!);
        // The order carries meaning: the first place gets the gunner, and the third gets the cop
        // who is turned to the left below.
        Transform[] places = [Shinnipori1!, Shinnipori2!, Shinnipori3!, Shinnipori4!, Shinnipori5!];
        var cops = new KQShellMinion?[places.Length];
        for (var i = 0; i < cops.Length; i++) cops[i] = npc(i == 0 ? Minion.PoliceBadass_gatling : Minion.PoliceBadass_melee, places[i].Position);
        // Everything about the escort hangs on the gunner. Without him nobody is greeted either,
        // but the walk to trigger2 goes on.
        if (cops[0] is { } gunner)
        {
            // He follows nobody, so that trigger3 can be his goal whenever no enemies are left.
            gunner.Owner = null;
            for (var i = 0; i < cops.Length; i++) cops[i]?.Talk(greetings[i]);
            gunner.ChaseState.MoveToWhenNoEnemiese = trigger3!.ExitTrigger!.Transform;
            BattleManager.EscortMode(gunner, "");
        }
        if (cops[2] is { } third) third.FaceRight = false;
        yield return new WaitSeconds(3);
        BattleManager.PrisonCameraAtHeroPosition();
        HeroTriggerToNextSection(trigger2!.ExitTrigger!, changeWall: true);
    }

    /// <summary>
    /// Hides the inherited method instead of overriding it: calls in this class come here, while
    /// code that knows only the base type still gets the base version.
    /// </summary>
    public new KQShellMinion? npc(Minion id, Vector3 position)
    {
        var cop = base.npc(id, position);
        // Puts the cop on the side of the hero and lets him appear. A null passes through, and
        // section01 checks for it.
        cop?.initialize(BattleManager.teamHero, appear: true);
        return cop;
    }

    public override IEnumerator section02() => Fight(ClearToNextSection);
    public override IEnumerator section03() => Fight(ClearToNextSection, after: 2, announced: true);
    public override IEnumerator section04() => Fight(ClearToNextSection, after: 2);

    public override IEnumerator section05()
    {
        yield return new WaitSeconds(2);
        BattleManager.UIEnemyIncoming();
        ClearToVictory();
    }
}
