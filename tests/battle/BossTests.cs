/*
 * Runs the bosses through their attacks and through interruptions: control, stories, death and a
 * second life from the pool. Of wraps three differently built bosses into one Mind, so the same
 * test can start each attack by index and ask whether the boss is free again. The other tests work
 * with a boss directly, set a state or start one of his coroutines, and then compare hits,
 * positions or states. Each waits for the entrance or lets time pass first where the boss has to
 * be ready.
 */
using Halvemont.MobileGameBrivor.Battle;

namespace Tests.Battle;

public sealed class BossTests : BossFight
{
    /// <summary>What a boss can do, and whether he is free to do something.</summary>
    sealed record Mind(int Count, Action<int> Do, Func<bool> Free, Action Quiet);

    /// <summary>
    /// Free means something else for each boss: Zorori is idle, the other two chase. Another boss
    /// needs a line of his own here, or the test stops with an exception.
    /// </summary>
    static Mind Of(object boss) => boss switch
    {
        KQShellBossZorori z => Of(z.ChaseState.BehaviourDecider, one => z.state = one.State, () => z.state == z.StateIdle),
        KQShellBossZiroruzDorga z => Of(z.BehaviourDecider, one => z.StateMachine.Fire(one.State), () => z.StateMachine.State == ZiroruzState.Chase),
        BossDivuv d => Of(d.BehaviourDecider, d.Do, () => d.Doing == BossDivuv.State.Chase),
        _ => throw new ArgumentException("no boss"),
    };

    static Mind Of<T>(KQBehaviourDecider<T> decider, Action<KQBehaviour<T>> act, Func<bool> free) => new(decider.Behaviours.Count, i =>
    {
        var one = decider.Behaviours[i];
        // Brings his health into the range the behaviour asks for, and changes nothing when it
        // lies there already: with a range of 0 to .5, full health becomes .5 and .3 stays .3.
        decider.Shell.Hp.rate = Math.Clamp(decider.Shell.Hp.rate, one.HealthCondition.min, one.HealthCondition.max);
        act(one);
    }, free, decider.StopCoroutine);

    /// <summary>Seconds.</summary>
    const int Flight = 5;

    [Theory]
    [InlineData(Minion.boss_Zorori, 13, 10)]
    [InlineData(Minion.boss_Ziroruz, 5, 4)]
    [InlineData(Minion.boss_MrDivuv, 9, 7)]
    public void Every_attack_can_be_answered_and_comes_to_its_end(Minion kind, int attacks, int blows)
    {
        var boss = Come<IKQTeamMember>(kind);
        var mind = Of(boss);
        // The number is exact, so a behaviour added to a boss or taken away fails here until the
        // test's data follows.
        Assert.Equal(attacks, mind.Count);
        var landed = 0;
        for (var i = 0; i < attacks; i++)
        {
            Until(mind.Free, 10, $"the rest before attack {i} of {kind}");
            mind.Quiet();
            // Those he called in earlier attacks are struck down, or their blows would be counted
            // for the next attack.
            foreach (var called in Battle.teamEnemy.Alives.Where(one => one != boss)) called.Hurt(new KQOffensive { attack = new KQMAttack { damage = 1e6f } }, new KQAttackArgs());
            // Waits for three seconds in a row without a hit. Each hit sets the count back to 0,
            // so leftovers of the last attack have landed before the next begins.
            for (var calm = 0; calm < 3 * Second; calm = hits > 0 ? 0 : calm + 1)
            {
                hits = 0;
                Ticks(1);
                mind.Quiet();
            }
            // The victim stands 2.5 to the left at the same depth, and the boss is turned that
            // way, so every attack starts alike.
            Put(victim.Position with { X = boss.Position.X - 2.5f, Z = boss.Position.Z });
            boss.FaceRight = false;
            hits = 0;
            mind.Do(i);
            var (ticks, first) = (0, 0);
            // What he has thrown may land after he has turned to something else.
            for (var over = 0; over < Flight * Second && ticks < 40 * Second; ticks++)
            {
                Ticks(1);
                // Counting begins when he is free for the first time and then goes on, whatever he
                // does. The loop ends 300 ticks later, or at 2400 ticks in all for an attack
                // without end.
                if (over > 0 || mind.Free()) over++;
                mind.Quiet();
                // 0 stands for no hit. A hit in tick 0 is not lost: hits stays above 0, so the
                // next round stores 1, which is still too early for the check below.
                if (first == 0 && hits > 0) first = ticks;
            }
            Assert.True(ticks < 40 * Second, $"attack {i} of {kind} never ends");
            // 24 ticks are .4 seconds, the least time a player gets to answer. An attack that
            // never struck passes here and is only missing from landed.
            Assert.True(first is 0 or >= 24, $"attack {i} of {kind} hits after {first} ticks");
            if (first > 0) landed++;
        }
        Assert.True(landed >= blows, $"who stands still is struck by {landed} attacks of {kind} only");
        Assert.Empty(Logged);
    }

    [Fact]
    public void Nobody_is_safe_within_Ziroruz()
    {
        var boss = Come<KQShellBossZiroruzDorga>(Minion.boss_Ziroruz);
        // Distance 0 is the edge case: even then his first behaviour must be open to him.
        Put(boss.Position);
        Ticks(2);
        Assert.True(boss.BehaviourDecider.Behaviours[0].Executable);
    }

    [Fact]
    public void The_first_control_works_and_the_next_ten_seconds_none()
    {
        var boss = Come<KQShellBossZiroruzDorga>(Minion.boss_Ziroruz);
        Ticks(5 * Second);
        var faint = new KQMControl(KQMControl.Type.faint, .1f, 1);
        Strike(boss, .001f, control: faint);
        Assert.True(boss.inControl);
        Assert.Equal(ZiroruzState.ParentControlled, boss.StateMachine.State);
        Until(() => boss.state == boss.StateIdle, 5, "getting up");
        Strike(boss, .001f, control: faint);
        // The second stun falls into the immunity left by the first; the hit itself is allowed,
        // the control is not.
        Assert.False(boss.inControl);
        Until(() => !boss.contains(KQMBuff.Ids.controlFree), 11, "the end of the immunity");
        Strike(boss, .001f, control: faint);
        Assert.True(boss.inControl);
    }

    [Fact]
    public void A_rocket_hisses_until_it_bursts()
    {
        var boss = Come<KQShellBossZiroruzDorga>(Minion.boss_Ziroruz);
        Until(() => boss.StateMachine.State == ZiroruzState.Chase, 10, "his entrance");
        boss.StateMachine.Fire(ZiroruzTrigger.RPG);
        var sounds = new List<HeardSound>();
        bool Hisses()
        {
            AudioSource.Hear(sounds);
            return sounds.Any(sound => sound.Clip.Name == "battleRPGFly");
        }
        Until(Hisses, 5, "the hiss");
        // Taken while the rocket is still in the air, so a higher count after the hiss has ended
        // shows that its burst struck.
        var before = hits;
        Until(() => !Hisses(), 10, "its end");
        Assert.True(hits > before);
    }

    [Fact]
    public void Whom_Ziroruz_has_called_comes_though_a_hit_interrupts_him()
    {
        var boss = Come<KQShellBossZiroruzDorga>(Minion.boss_Ziroruz);
        Until(() => boss.StateMachine.State == ZiroruzState.Chase, 10, "his entrance");
        boss.StateMachine.Fire(ZiroruzTrigger.Summon);
        // 70 ticks into the call he is stunned, before those he called have arrived.
        Ticks(Second + 10);
        Strike(boss, .001f, control: new KQMControl(KQMControl.Type.faint, .1f, 1));
        // Six are the boss and five called ones.
        Until(() => Battle.teamEnemy.Alives.Count == 6, 2, "their arrival");
    }

    [Fact]
    public void Whom_a_boss_calls_at_the_kerb_comes_into_the_street()
    {
        var boss = Come<KQShellBossZorori>(Minion.boss_Zorori);
        Until(() => boss.state == boss.StateIdle, 4, "his entrance");
        MivolAlarm.Coroutine(boss.Summon([.. Enumerable.Repeat(Minion.ShadowDidaDaZez, 6)]));
        Until(() =>
        {
            // Set anew in every tick to a depth of 50, far beyond the street, so that he stands at
            // its edge while six are called.
            boss.Position = KQShell.Standing(new(0, 0, 50));        // he would walk back to his enemy
            return Battle.teamEnemy.Alives.Count == 7;
        }, 4, "their arrival");
        // Ground nearest to each one must be where he already stands, within .2 in depth; nobody
        // may be left outside.
        Assert.All(Battle.teamEnemy.Alives, who => Assert.Equal(Ground.Nearest(who.Position).Z, who.Position.Z, .2f));
    }

    [Fact]
    public void Ziroruz_stands_while_a_story_is_told_and_fights_after_it()
    {
        var boss = Come<KQShellBossZiroruzDorga>(Minion.boss_Ziroruz);
        Until(() => boss.StateMachine.State == ZiroruzState.Chase, 10, "his entrance");
        boss.StateMachine.Fire(ZiroruzTrigger.Tackle);
        // Ten ticks leave the tackle under way, so the story has to break off a movement and not
        // just a rest.
        Ticks(10);
        boss.StoryMode();
        var place = boss.Position;
        hits = 0;
        for (var i = 0; i < 10 * Second; i++)
        {
            Ticks(1);
            // Checked in every tick, since a short return to the fight would go unseen at the end.
            Assert.Equal(ZiroruzState.ParentControlled, boss.StateMachine.State);
        }
        Assert.Equal(0, hits);
        Assert.True((boss.Position - place).Length() < 1, "he walks about");
        boss.BattleMode();
        Until(() => boss.StateMachine.State == ZiroruzState.Chase, 5, "his return to the fight");
    }

    [Fact]
    public void A_boss_dies_once_calls_nobody_back_and_fights_again_in_his_next_life()
    {
        var boss = Come<KQShellBossZorori>(Minion.boss_Zorori);
        var deaths = 0;
        boss.Died += (_, _) => deaths++;
        Ticks(3 * Second);
        // The call is still running when he dies, so it must not bring him back.
        MivolAlarm.Coroutine(boss.Summon(Minion.ShadowDidaDaZez));
        // One hundredth of his health is left and the strike takes five, so it kills whatever
        // rounding does.
        boss.Hp.rate = .01f;
        Strike(boss, .05f);
        Ticks(6 * Second);
        Assert.Equal((1, boss.stateDead), (deaths, boss.state));
        Assert.True(boss.Object.Active, "the body stays");
        // Any slow motion at his death must be over after six seconds.
        Assert.Equal(1, Clock.Scale);

        boss.despawn();
        Ticks(2);
        var next = Come<KQShellBossZorori>(Minion.boss_Zorori);
        // The pool hands out the same object, so everything left from his first life has to be
        // reset.
        Assert.Same(boss, next);
        Until(() => next.state == next.StateIdle, 4, "his entrance");
        MivolAlarm.Coroutine(next.Summon());
        // Goes through each of his reactions to control, and every one must lead back to idle by
        // itself.
        foreach (var reaction in next.statesControl)
        {
            next.state = reaction;
            Until(() => next.state == next.StateIdle, 10, $"his return to the fight after {reaction}");
        }
    }

    /// <summary>Stands there and does nothing by himself.</summary>
    static void Wait(KQShellBossZorori boss)
    {
        Until(() => boss.state == boss.StateIdle, 4, "his entrance");
        boss.ChaseState.BehaviourDecider.StopCoroutine();
    }

    [Fact]
    public void Who_stands_still_is_spared_by_four_lines_of_spikes_and_struck_by_one()
    {
        var boss = Come<KQShellBossZorori>(Minion.boss_Zorori);
        Wait(boss);
        Put(new(-8, KQShell.Hip, 0));
        MivolAlarm.Coroutine(boss.evenSpikes());
        Ticks(4 * Second);
        // Also the base for the second half: hits is still 0 here, so the one or two counted below
        // come from the odd lines alone.
        Assert.Equal(0, hits);
        MivolAlarm.Coroutine(boss.oddSpiks());
        Ticks(4 * Second);
        Assert.InRange(hits, 1, 2);
    }

    [Fact]
    public void No_spikes_come_any_more_when_Zorori_has_fallen_as_the_last_one()
    {
        Battle.InControlMode = true;
        var boss = Come<KQShellBossZorori>(Minion.boss_Zorori, x: 4);
        Wait(boss);
        MivolAlarm.Coroutine(boss.chasingeSpikes());
        Ticks(90);
        // Makes sure that the spikes were really striking before he falls, or their absence later
        // would prove nothing.
        Assert.True(hits > 0);
        boss.Hp.rate = .01f;
        Strike(boss, .05f);
        Battle.Decide();
        Ticks(60);                                                      // what was on its way
        var before = hits;
        Ticks(2 * Second);
        Assert.Equal((true, before), (boss.Dead, hits));
    }

    [Fact]
    public void The_dead_do_not_fall_from_the_sky()
    {
        var boss = Come<KQShellBossZorori>(Minion.boss_Zorori, x: 4);
        Wait(boss);
        // Puts him straight into the state of his second behaviour, and half a second later he is
        // killed in the middle of it.
        boss.state = boss.ChaseState.BehaviourDecider.Behaviours[1].State;
        Ticks(30);
        boss.Hp.rate = .01f;
        Strike(boss, .05f);                                             // as fire does, which needs no hurt-box
        var place = boss.Position.X;
        Ticks(4 * Second);
        // He must not move sideways after death, and no hit may have been counted since the test
        // began.
        Assert.Equal((place, 0), (boss.Position.X, hits));
        Assert.False(boss.AttackReceiver.active);
    }
}
