/// <summary>Mission 5-10: the last lesson has five parts, and everything will be in the exam.</summary>
public class Chapter5_10 : KQHellCityManager
{
    /// <summary>
    /// Ten come at the opening and ten more at the start of each phase, since ZombieLine is called
    /// in both places.
    /// </summary>
    const int Line = 10;                                            // small zombies, a metre apart
    const float Weak = .5f;                                         // of the hero's health: it decides who comes and who is helped
    const float UntilGuards = 3, Helped = 30;                       // seconds
    const float Help = 5;

    /// <summary>Shares of the boss's health below which the next phase begins.</summary>
    const float First = .8f, Second = .6f, Third = .4f, Fourth = .2f;
    /// <summary>
    /// Offsets from Zorori's place at the moment his guards appear. The length of the chosen array
    /// is also the number of guards.
    /// </summary>
    static readonly Vector3[] two = [new(-2, 0, 0), new(2, 0, 0)], three = [new(-1.5f, 0, 0), new(1.5f, 0, 0), new(0, 0, 1)];

    [SceneSet(Needed = true)] public KQShell? Zorori;
    [SceneSet(Needed = true)] public Skeleton? ZororiAnim;
    [SceneSet(Needed = true)] public Transform? ZomPos;

    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        yield return Dialouge("5_10_1");
        ZororiAnim!.FlipX = true;
        BattleManager.watchAndFollow(Zorori!.display);
        ZororiAnim.Set(0, "whole_Skill_SurpriseAttack", false);
        yield return new WaitSeconds(1.2f);
        ZororiAnim.Set(0, "whole_Idle", true);
        yield return Dialouge("5_10_2");
        ZororiAnim.Set(0, "whole_Skill_DarkSword", false);
        yield return new WaitSeconds(2);
        if (MyHero is { } hero) BattleManager.watchAndFollow(hero.Transform);
        BattleManager.ControlMode();
        BattleManager.uiBossIncoming();
        Zorori.initialize(BattleManager.teamEnemy, appear: true);
        // One blow may take all that is left, in whatever phase.
        Zorori.Died += (_, _) =>
        {
            BattleManager.LastBlow([Zorori]);
            goToSection(5);
        };
        ZombieLine();
        // Starts the chain of phases: each one sets the watch for the next, so only one threshold
        // is waited for at a time.
        Below(Zorori, First, 1);
    }

    void ZombieLine()
    {
        // Counting from 1 leaves ZomPos itself free: the first stands 1 m to its right, the last
        // 10 m.
        for (var i = 1; i <= Line; i++) SpawnMinion(Minion.ZombieOrvik, ZomPos!.Position + Vector3.UnitX * i);
    }

    // ---- The phases

    public override IEnumerator section01() => Phase(Minion.EliteChobby_ranged, Minion.EliteDidaDaZez, _ => { }, () => Below(Zorori!, Second, 2));
    public override IEnumerator section02() => Phase(Minion.EliteChobby_ranged, Minion.EliteDidaDaZez, weak => Support(MyHero, defence: weak), () => Below(Zorori!, Third, 3));
    /// <summary>
    /// From here the help goes to the boss. A weak hero meets a boss with more attack, a strong one
    /// meets a boss with more defence.
    /// </summary>
    public override IEnumerator section03() => Phase(Minion.ShadowChobby_ranged, Minion.ShadowDidaDaZez, weak => Support(Zorori, defence: !weak), () => Below(Zorori!, Fourth, 4));
    /// <summary>
    /// There is no further threshold to watch, so the empty action leaves the boss's Died handler
    /// as the only way on to section05.
    /// </summary>
    public override IEnumerator section04() => Phase(Minion.ShadowChobby_ranged, Minion.ShadowDidaDaZez, weak => Support(Zorori, defence: !weak), () => { });

    IEnumerator Phase(Minion ranged, Minion melee, Action<bool> support, Action watch)
    {
        ZombieLine();
        yield return new WaitSeconds(UntilGuards);
        // Without a hero the comparison with null gives false, so he counts as strong, and so does
        // a rate of exactly .5. Strong brings two ranged guards, weak brings three melee ones.
        var weak = MyHero?.Hp.rate < Weak;
        foreach (var aside in weak ? three : two) SpawnMinion(weak ? melee : ranged, Zorori!.Position + aside);
        support(weak);
        // Comes after the wait and the guards, so blows during those three seconds can't start the
        // next phase before this one is complete.
        watch();
    }

    /// <summary>
    /// The unit is both giver and receiver of the buff. With no unit nothing happens, so a missing
    /// hero needs no check by the caller.
    /// </summary>
    static void Support(KQShell? unit, bool defence) => unit?.AddBuff(unit, new KQMBuff(defence ? KQMBuff.Ids.SkullDefence : KQMBuff.Ids.SkullAttack)
    {
        duration = Helped, value = Help, prfabFxAttachFileName = defence ? "FX_PlusArmor_Ground" : "FX_PlusDamage_Ground_Loop",
    });

    public override IEnumerator section05() => Ending("5_10_3", after: 2);
}
