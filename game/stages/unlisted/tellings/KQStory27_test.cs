/// <summary>Mission 3-7 in one breath: nobody waits until a fight is over.</summary>
public class KQStory27_test : KQStory27Ambush
{
    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        MivolPoolPoolKit.PreSpawn(Minion.storySherif, Minion.PoliceDidaDaZez_pistol, Minion.ShadowAssasin);
        yield return new WaitSeconds(5);
        yield return StartRoutine(Parade(_sectionEnd!.LocatorCenter!));
        yield return new WaitSeconds(3);
        Sheriff!.Talk("This way ...");
        BattleManager.ControlMode();
        yield return BattleManager.EscortMode(Sheriff, "");

        BattleManager.CancelEscortOrDefenceMode();
        // Each gogogo takes at least eight seconds, 3 + 5, and is waited for. The clear that it
        // asks for at its end is not, so the ambush comes regardless of the fight.
        yield return StartRoutine(gogogo(_section1!));
        yield return new WaitSeconds(3);
        yield return StartRoutine(Ambush());
        foreach (var dorky in Dorkies) dorky.animationController.playFaint();
        yield return new WaitSeconds(2);
        yield return BattleManager.ControlMode();
        assassin!.initialize(BattleManager.teamEnemy, appear: false);
        ClearToNextSection();
        yield return StartRoutine(gogogo(_section2!));

        ClearToNextSection();
        yield return new WaitSeconds(5);
        var sheriff = FetchSheriff();
        BattleManager.watchAndFollow(sheriff.DisplayTransform);
        sheriff.Talk("差點就\n粉身碎骨了…");
        yield return new WaitSeconds(3);
        // Victory comes by the clock, eight seconds after the last clear was asked for, whoever is
        // still standing.
        BattleManager.victory();
    }

    public IEnumerator gogogo(KQSectionData data)
    {
        yield return new WaitSeconds(3);
        // The ambush lies between the two calls, so the sheriff may be gone by the second. Then
        // only the words are left out; the waits and the section's entry remain.
        if (Lives(Sheriff)) Sheriff.Talk("This way ...");
        yield return new WaitSeconds(5);
        data.Enter();
        ClearToNextSection();
    }

    /// <summary>
    /// ShadowAssasin is kept out of the waves, since the ambush brings its own.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(QueuesByRule(ClearCount, waves: 20, without: [Minion.ShadowAssasin, Minion.ShadowBabe_Katana]));
}
