/// <summary>The sheriff dares not go on. The hero persuades him, with both hands.</summary>
public class KQRedRoutineStage09 : KQStorySheriffParade
{
    const float Courage = 15;                                       // seconds for which it lasts
    const float LookAround = .5f;                                   // seconds of a look over the shoulder
    const float LongWay = 5;                                        // seconds more for a hero who was far away
    const float ArmsLength = 1.8f;                                  // metres
    const float PushDamage = 100;

    [SceneSet(Needed = true)] public Transform? posTarget;

    public override IEnumerator sectionInitial()
    {
        BattleManager.StoryMode();
        yield return new WaitSeconds(5);
        yield return StartRoutine(Parade(posTarget!));
        BattleManager.ControlMode();
        BattleManager.UIStart();
        yield return new WaitSeconds(3);
        ClearToNextSection();
    }

    /// <summary>
    /// One round: a wave is sent ahead, fifteen seconds pass, and then the state is polled every
    /// half second until nothing is being released and no enemy is alive. Only then may the
    /// persuading begin.
    /// </summary>
    public IEnumerator sectionContent()
    {
        SendAhead();
        yield return new WaitSeconds(Courage);
        // Nobody is persuaded in the middle of a fight.
        while (Releasing || BattleManager.teamEnemy.Alives.Count > 0) yield return new WaitSeconds(LookAround);
        // Who has fallen needs no pushing.
        if (Lives(Sheriff)) yield return StartRoutine(Persuade(Sheriff));
        // Stands outside the condition because Persuade switches to StoryMode and may stop
        // halfway. Control comes back whichever way it ended.
        BattleManager.ControlMode();
        BattleManager.UIEnemyIncoming();
        yield return new WaitSeconds(2);
        ClearToNextSection();
    }

    IEnumerator Persuade(KQShellMinion sheriff)
    {
        sheriff.Freeze = true;
        sheriff.Talk("怕…");
        // Four looks of half a second each, two seconds in all. The last two are the same, so he
        // ends up facing right for longer.
        foreach (var right in (bool[])[true, false, true, true])
        {
            yield return new WaitSeconds(LookAround);
            sheriff.FaceRight = right;
        }
        BattleManager.StoryMode();
        // The hero is sent to a point one unit to the right of the sheriff, which is why he is
        // turned to the left before he pushes.
        if (MyHero is { } hero) hero.MovingTarget = sheriff.display.Position + Vector3.UnitX;
        sheriff.Talk("怕…");
        yield return new WaitSeconds(3);
        // Up to ten more waits of half a second, cut short as soon as the hero is within 1.8
        // metres. When the five seconds are used up, the scene goes on wherever he is.
        for (var waited = 0f; waited < LongWay && Vector3.Distance(HeroPosition, sheriff.Position) > ArmsLength; waited += LookAround) yield return new WaitSeconds(LookAround);
        // MyHero is asked for again, since seconds have passed since the last time.
        if (MyHero is { } pusher)
        {
            pusher.Talk("...");
            pusher.FaceRight = false;
            (pusher.animationController as KQActorAnimationHero)?.playPush();
        }
        yield return new WaitSeconds(.3f);
        // The sheriff may have fallen during the waits, and then he is neither released nor hit.
        if (!Lives(sheriff)) yield break;
        sheriff.Freeze = false;
        // The push goes through the ordinary Hurt with 100 damage, and names the hero both as its
        // Shell and as the Killer.
        sheriff.Hurt(new KQOffensive { attack = new KQMAttack { damage = PushDamage }, Shell = MyHero }, new KQAttackArgs { Killer = MyHero, Description = "Stroy" });
    }

    public override IEnumerator section01() => sectionContent();
    public override IEnumerator section02() => sectionContent();
    public override IEnumerator section03() => Fight(ClearToVictory);
}
