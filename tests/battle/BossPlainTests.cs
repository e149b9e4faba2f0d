/*
 * Plays short scenes with fighters that are updated by the battle or by their own component, and
 * checks their states, health and events. Most scenes begin with Divuv, which brings the boss
 * through his entrance and stops his own choosing, so that the test picks each behaviour by its
 * index. Hit sends damage straight to a member, and Until or Ticks lets the world run before the
 * result is read. The indexes follow the order of the boss's behaviour list, so a new order there
 * changes what these tests start.
 */
using Halvemont.MobileGameBrivor.Battle;
using Doing = Halvemont.MobileGameBrivor.Battle.BossDivuv.State;

namespace Tests.Battle;

/// <summary>Fighters that are plain objects: Mr Divuv, his tentacles, and chickens.</summary>
public sealed class BossPlainTests : BossFight
{
    /// <summary>
    /// Names no attacker and no position, and passes armour and chance by, so the number given is
    /// close to the damage done.
    /// </summary>
    static MivolAttackFormula.Result Hit(IKQTeamMember member, float damage, KQMControl? control = null) => member.Hurt(new KQOffensive
    {
        attack = new KQMAttack { damage = damage, control = control, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit] },
    }, new KQAttackArgs());

    BossDivuv Divuv()
    {
        var boss = Come<BossDivuv>(Minion.boss_MrDivuv, x: 4);
        // The decider is stopped only after the entrance, when he has reached Chase; from then on
        // he begins what a test orders.
        Until(() => boss.Doing == Doing.Chase, 3, "his entrance");
        boss.BehaviourDecider.StopCoroutine();
        return boss;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Mr_Divuv_dies_once_also_in_a_cut_scene_and_takes_his_people_with_him(bool story)
    {
        var (boss, deaths) = (Divuv(), 0);
        boss.Died += (_, _) => deaths++;
        var zombie = Spawn(x: 1);
        Battle.MyHero = Battle.CreateHeroWithoutNetwork(new KQBackendDataOtherHero { Name = KQMHero.Name.Rizade, Equipments = new([]) });
        if (story) boss.StoryMode();
        // The second hit strikes a dead boss and must not raise Died again.
        Hit(boss, 1e7f);
        Hit(boss, 1e7f);
        Ticks(60);
        Assert.Equal((1, Doing.Dead, 0f), (deaths, boss.Doing, boss.Hp.value));
        Assert.False(boss.attackReciever.active);
        Assert.False(boss.Alive);
        // A fallen zombie may already be back in the pool, so not existing counts as dead too.
        Assert.True(zombie.Dead || !zombie.Exists);
    }

    [Fact]
    public void Every_bullet_of_a_shot_hurts_Mr_Divuv()
    {
        var boss = Divuv();
        var before = boss.Hp.value;
        boss.Hurt(new KQOffensive { attack = new KQMAttack { damage = 10, tags = [KQMAttack.Tag.ignoreArmor] }, BulletsPerShoot = 8 });
        // Eight bullets of 10 make 80, and 72 to 88 leaves a tenth either way. One bullet alone
        // would take about 10 and fail.
        Assert.InRange(before - boss.Hp.value, 8 * 9, 8 * 11);
    }

    /// <summary>Where others fight on, what he has begun goes on without him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_dead_bosss_fire_comes_into_no_victory(bool last)
    {
        Battle.InControlMode = true;
        var (boss, fires) = (Divuv(), 0);
        // Fires are counted by their name in the event log, so the test depends on that line being
        // written for each one.
        EventLog.ListenWith(line => fires += line.Contains(nameof(KQModel.Attack.BossDivuvFirePillar)) ? 1 : 0);
        boss.Do(boss.BehaviourDecider.Behaviours[5]);
        Ticks(150);
        Assert.InRange(fires, 1, 2);
        Hit(boss, 1e7f);
        // Only in the last case is the battle decided; otherwise it goes on with the boss dead.
        if (last) Battle.Decide();
        Ticks(60);                                                      // what was on its way
        var before = fires;
        Ticks(5 * Second);
        // One check for both cases: with last the count must stand still for five seconds, without
        // it the count must have grown.
        Assert.Equal(last, fires == before);
    }

    [Fact]
    public void A_spell_card_locks_his_health_until_it_ends_however_it_ends()
    {
        var boss = Divuv();
        boss.Hp.rate = .7f;
        var cards = 0;
        boss.SepllCarded += (_, e) => cards += e.Divuv == boss ? 1 : 0;
        boss.Do(boss.BehaviourDecider.Behaviours[6]);
        Ticks(30);
        var before = boss.Hp.value;
        // This hit would hurt and stun him at any other time. During the card the health must stay
        // the same and the state must not change.
        Hit(boss, 500, new(KQMControl.Type.faint, 1, 1));
        Assert.Equal((1, before, Doing.SpellCard1_MegaSpit), (cards, boss.Hp.value, boss.Doing));
        // Going into a story and back cuts the card short. The next hit must take health, which
        // shows that the lock went with the card.
        boss.StoryMode();
        boss.BattleMode();
        Hit(boss, 500);
        Assert.True(boss.Hp.value < before);
    }

    [Fact]
    public void His_spit_comes_down_where_it_was_announced_whatever_wall_is_in_its_way()
    {
        List<string> log = [];
        EventLog.ListenWith(log.Add);
        // The wall at x 2.4 stands between the boss at 4 and the victim at -4.
        PhysicsTests.Street.Box("belly", new(2.4f, 5, 0), new(.5f, 10, 12));
        var boss = Divuv();
        Put(new(-4, KQShell.Hip, 0));
        boss.Hp.rate = .9f;
        boss.Do(boss.BehaviourDecider.Behaviours[0]);
        Until(() => log.Exists(line => line.Contains("spit lands at")), 8, "a splash");
        // Reads the first number after "lands at ", so "lands at -3.9 " gives -3.9. Below 0 means
        // beyond the wall, on the victim's side. The invariant culture keeps the decimal point
        // readable on every machine.
        Assert.Contains(log, line => line.Contains("spit lands at") && float.Parse(line.Split("lands at ")[1].Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture) < 0);
    }

    [Fact]
    public void After_one_stagger_he_may_be_free_until_his_next_card()
    {
        // Built by hand instead of through Come, because FreeUntilCard has to be set before his
        // entrance. The battle must then be told to update him.
        var linker = MivolPoolPoolKit.spawn(Resources.Load<BossDivuvPrefabLinker>("Shells/[boss_Divuv]"), new Vector3(4, KQShell.Hip, 0), despawnAfter: 0)!;
        var boss = new BossDivuv(linker, Battle.teamEnemy) { FreeUntilCard = true };
        Battle.AddingUpdater(boss);
        Until(() => boss.Doing == Doing.Chase, 3, "his entrance");
        boss.BehaviourDecider.StopCoroutine();
        boss.AddBuff(null, new KQMBuff(KQMBuff.Ids.bother) { duration = 1 });
        Hit(boss, 1, new(KQMControl.Type.faint, 1, 1));
        // Long enough for a timed buff to run out: the bother of one second has ended, while the
        // freedom from control that followed the stagger is still there.
        Ticks(15 * Second);
        Assert.True(boss.contains(KQMBuff.Ids.controlFree));
        Assert.False(boss.contains(KQMBuff.Ids.bother));
    }

    [Fact]
    public void Buffs_end_with_the_battles_time_and_work_on_the_pace()
    {
        var boss = Divuv();
        boss.AddBuff(null, new KQMBuff(KQMBuff.Ids.bother) { value = .3f, duration = 1 });
        boss.AddBuff(null, new KQMBuff(KQMBuff.Ids.bother) { value = .5f, duration = 9 });
        boss.AddBuff(null, new KQMBuff(KQMBuff.Ids.TimeSpeedScaler) { value = .5f, duration = 1 });
        // Of two bothers the stronger counts: .3 and .5 give .5, not .8.
        Assert.Equal((.5f, .5f), (boss.value(KQMBuff.Ids.bother), boss.TimeSpeed));
        // 140 ticks are about 2.3 seconds, past the buffs of one second but not the one of nine.
        // So bother still reads .5, while the pace is back at 1.
        Ticks(140);
        Assert.Equal((.5f, 1f), (boss.value(KQMBuff.Ids.bother), boss.TimeSpeed));
        boss.RemoveAllBuffWithId(null, KQMBuff.Ids.bother);
        Assert.False(boss.contains(KQMBuff.Ids.bother));
    }

    [Fact]
    public void A_tentacle_grows_bites_who_is_near_dies_and_leaves_its_place_to_another()
    {
        var boss = Divuv();
        var grow = boss.BehaviourDecider.Behaviours[1];
        boss.Do(grow);
        // Looks anew at each call, so a tentacle that has died is no longer found and its
        // successor is.
        Tentacle? Living() => Battle.teamEnemy.Alives.OfType<Tentacle>().FirstOrDefault();
        Until(() => Living() != null, 3, "a tentacle");
        var first = Living()!;
        Assert.Equal(boss.Hp.max * .01f, first.Hp.max, .01f);
        // The victim stands 1.2 to the left, near enough for a bite, which is also why the
        // tentacle must not face right afterwards.
        Put(first.Position - new Vector3(1.2f, 0, 0));
        boss.BehaviourDecider.StopCoroutine();
        hits = 0;
        Until(() => hits > 0, 8, "a bite");
        Assert.False(first.FaceRight);
        Hit(first, 1e6f);
        // He has to be back in Chase before he is told to grow another one.
        Until(() => boss.Doing == Doing.Chase, 3, "rest");
        boss.Do(grow);
        Until(() => Living() != null, 3, "another one");
        Assert.Equal(first.Position.X, Living()!.Position.X, .1f);
    }

    [Fact]
    public void A_chicken_follows_falls_over_when_trampled_and_gets_up()
    {
        Put(new(-20, KQShell.Hip, 0));
        var chicken = (PetChicken)Battle.CreateMinion(Minion.pet_chicken_Normal, Battle.teamAlly, new(0, KQShell.Hip, 0))!;
        chicken.Owner = victim;
        var falls = 0;
        chicken.statusdead += (_, _) => falls++;
        Hit(chicken, 10);
        // A light hit during his appearance neither fells the chicken nor breaks off that state.
        Assert.Equal((0, PetChicken.State.Appear), (falls, chicken.Doing));
        // The victim stands at -20, so this asks for a distance of at most 10.1: the chicken
        // catches up but need not come close.
        Until(() => MathF.Abs(chicken.Position.X + 20) <= 10.1f, 12, "catching up");
        Hit(chicken, 1000);
        // Strikes him while he lies there; the count of falls must stay at 1.
        Hit(chicken, 1000);
        Assert.True(chicken.Dead);
        Assert.Equal(1, falls);
        Until(() => !chicken.Dead, 5, "getting up");
        Assert.True(chicken.attackReciever.active);
        Put(chicken.Position + new Vector3(.5f, 0, 0));
        Until(() => falls == 2, 2, "being trampled, or getting up for it");
        // Six away is far enough that he has to run after his owner.
        Put(victim.Position + new Vector3(6, 0, 0));
        Until(() => chicken.Doing == PetChicken.State.HurtableFollowRun, 6, "running");
        Battle.teamAlly.win();
        Assert.Equal(PetChicken.State.Victory, chicken.Doing);
    }

    [Fact]
    public void The_officer_of_the_yard_walks_up_and_beats_and_a_cut_scene_does_not_stop_him_for_good()
    {
        // Copied from his template and not created by the battle, so his team has to be given by
        // hand.
        var officer = Resources.Load<SceneObject>("Shells/PracticePolice")!.Copy(new Vector3(4, KQShell.Hip, 0), Quaternion.Identity).GetBelow<PoliceCtrl>()!;
        officer.Team = Battle.teamEnemy;
        Until(() => officer.Doing == PoliceCtrl.State.Walk, 8, "his first steps");
        Assert.False(officer.FaceRight);
        // The second round is the proof: he must land another blow although StoryMode was called
        // after the first and nobody called BattleMode.
        for (var i = 0; i < 2; i++)
        {
            hits = 0;
            Until(() => hits > 0, 20, "a blow");
            officer.StoryMode();
            Assert.True(officer.CanAttack);
        }
        Assert.Empty(Logged);
    }

    [Fact]
    public void Vadiz_follows_who_is_near_and_stops_a_second_at_each_hit()
    {
        var boss = Come<KQShellBossVadiz>(Minion.boss_Vadiz, x: 4);
        Put(new(-5, KQShell.Hip, 0));
        Ticks(2 * Second);
        // At a distance of 9 he has not moved in two seconds; at 2.7, below, he must come nearer.
        Assert.Equal(4, boss.Position.X, .1f);
        Put(new(1.3f, KQShell.Hip, 0));
        Until(() => boss.Position.X < 3, 3, "a step");
        Strike(boss, .001f);
        // Both hits fall within the same tick, and the second must not prolong the pause: 63 ticks
        // later he chases again.
        Strike(boss, .001f);
        Assert.Equal(KQShellBossVadiz.VadizState.Hurt, boss.StateMachine.State);
        Ticks(Second + 3);
        Assert.Equal(KQShellBossVadiz.VadizState.Chase, boss.StateMachine.State);
    }
}
