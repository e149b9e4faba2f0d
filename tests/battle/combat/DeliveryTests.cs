/*
 * Checks the way of an attack from the search for hurt-boxes to the report on each victim.
 * KQBattle finds the boxes in a radius or along a gun's line, picks as many as the attack can
 * take, and CastAndSend hurts them and tells the listener. The weapon tests start further on, with
 * a finished hit, and look at what the weapon adds to it. Effects and projectiles come out of
 * pools or are launched again, so several tests ask what an earlier use has left behind.
 */
namespace Tests.Battle;

/// <summary>Whom an attack reaches.</summary>
public sealed class DeliveryTests : BattleTest
{
    sealed class Listener(Action<KQAttackArgs> then) : KQBattle.IHitCallback
    {
        public void Hit(KQAttackArgs report) => then(report);
    }

    /// <summary>
    /// Builds a new KQMAttack at each call, so what one test changes through set reaches no other
    /// attack.
    /// </summary>
    KQOffensive Attack(Dummy by, Action<KQMAttack>? set = null)
    {
        var attack = new KQMAttack { damage = 1, radius = 3, distance = 10, take = 3 };
        set?.Invoke(attack);
        return new KQOffensive { attack = attack, Shell = by, position = by.Position };
    }

    [Fact]
    public void A_blast_hits_everybody_around_and_a_choice_only_as_many_as_it_can_take()
    {
        var attacker = Spawn(Battle.teamAlly);
        for (var i = 0; i < 5; i++) Spawn(x: i * .5f);
        Spawn(x: 9);
        var attack = Attack(attacker);
        var mask = KQBattle.LayerMask(attack);
        // Five stand from 0 to 2, within the radius of 3. The one at 9 is outside, and the
        // attacker is not counted.
        Assert.Equal(5, KQBattle.CastNonAlloc(attacker.Position, 3, mask));
        Assert.Equal(3, KQBattle.cast(attacker.Position, 3, mask, attack).Length);
        // The positions are sorted before they are joined, so two results differ only if different
        // victims were chosen, not if their order changed.
        var choices = Enumerable.Range(0, 20).Select(_ => string.Join(' ', KQBattle.cast(attacker.Position, 3, mask, attack).Select(box => box!.Owner!.Position.X).Order()));
        Assert.True(choices.Distinct().Count() > 1);
        attack.attack = new KQMAttack { take = 0, radius = 3 };
        Assert.Empty(KQBattle.cast(attacker.Position, 3, mask, attack));
        Assert.Equal(5, KQBattle.CastNonAlloc(attacker.Position, 3, mask));
    }

    [Fact]
    public void A_gun_hits_the_nearest_in_its_line_and_turns_to_who_stands_in_its_aim()
    {
        var shooter = Spawn(Battle.teamAlly);
        shooter.FaceRight = true;
        var (far, near, behind) = (Spawn(x: 6), Spawn(x: 3), Spawn(x: -2));
        var attack = Attack(shooter, a => a.take = 1);
        Assert.Equal([near], KQBattle.castGun(attack.attack, shooter, attack, shooter.Position).Select(box => box.Owner));
        // This attack could take three, so it is the direction that spares the one behind, not the
        // number.
        Assert.DoesNotContain(behind, KQBattle.castGun(Attack(shooter).attack, shooter, attack, shooter.Position).Select(box => box.Owner));
        Assert.Equal(Vector3.UnitX, KQBattle.WideAimDirection(shooter, 0));
        near.Position += new Vector3(0, 0, 2);
        far.Die();
        // The near one now stands at (3, 2), about 34 degrees aside: within 40, but not within 30.
        // The direction's Z is 2 / √13, about .55.
        Assert.True(KQBattle.WideAimDirection(shooter, 40).Z > .5f);
        Assert.Equal(Vector3.UnitX, KQBattle.WideAimDirection(shooter, 30));
    }

    [Fact]
    public void A_rocket_that_met_nobody_leaves_nothing_behind_for_the_next()
    {
        var (shooter, enemy) = (Spawn(Battle.teamAlly), Spawn(x: 20));
        shooter.FaceRight = false;
        Brivor.Instance.Model.inventory.find("weapon_Rifle_TheOuterSquad")!.attacks[0].Hit(new() { Killer = shooter, Victim = enemy, LaunchPosition = new(0, 5, 0) });
        // Eleven seconds for the rocket to fly off to the left, away from the enemy, and end.
        Ticks(11 * 60);
        var (health, next) = (enemy.Hp.value, MivolPoolPoolKit.spawn(ModelAssets.Effect("pEnemyChaser_OuterSquad"), enemy.Position)!);
        Ticks(10);
        // Damage or motion left over from the first flight would show in the enemy's health or the
        // effect's height.
        Assert.Equal((health, enemy.Position.Y), (enemy.Hp.value, next.Transform.Position.Y));
    }

    /// <summary>The number that stands on the item page.</summary>
    [Theory]
    [InlineData("weapon_Pistol_LittePinkBadAss_5", 400)]
    [InlineData("weapon_Rifle_TheOuterSquad", 200)]
    [InlineData("weapon_Sniper_SpitterRifle_5", 30 * 20)]               // five seconds in the pool
    [InlineData("icon_Weapon_CherryEX_MagicRod_5", 200)]
    public void What_a_weapon_does_besides_its_blow_hurts_as_much_as_it_says(string weapon, float damage)
    {
        var (shooter, enemy, beside) = (Spawn(Battle.teamAlly), Spawn(x: 4), Spawn(x: 5));
        // So much health that it never runs out and cuts the sum short.
        beside.Like = new Kind("giant", 100_000);
        var lost = 0f;
        // Counted on the neighbour: the hit names only the enemy as its victim, so whatever the
        // neighbour loses comes from the weapon's extra effect.
        beside.Hurted += (_, report) => lost += report.Result.damage * report.Result.Hits;
        Brivor.Instance.Model.inventory.find(weapon)!.attacks[0].Hit(new() { Killer = shooter, Victim = enemy, LaunchPosition = shooter.Position, Result = new() { criticalStrike = true } });
        Ticks(8 * 60);
        Assert.InRange(lost, damage * .8f, damage * 1.2f);
    }

    [Fact]
    public void An_attack_that_starts_another_one_is_still_delivered_whole()
    {
        var attacker = Spawn(Battle.teamAlly);
        var victims = Enumerable.Range(0, 3).Select(i => Spawn(x: 1 + i)).ToList();
        var (outer, inner, boxes) = (new List<IKQTeamMember?>(), 0, 0);
        victims[1].AttackReceiver.onHurt += (_, _) => boxes++;
        var second = Attack(attacker, a => a.radius = 1);
        KQBattle.CastAndSend(attacker.Position, Attack(attacker, a => a.radius = 5), new Listener(report =>
        {
            outer.Add(report.Victim);
            var killer = report.Killer;
            KQBattle.CastAndSend(new Vector3(3, KQShell.Hip, 0), second, new Listener(_ => inner++));
            Assert.Same(killer, report.Killer);
            Assert.Same(outer[^1], report.Victim);
        }));
        Assert.Equal(victims, outer);
        // The inner blast at 3 with radius 1 reaches the victims at 2 and 3, so three outer hits
        // make 6. The middle victim is hurt once by the outer attack and three times by the inner
        // one.
        Assert.Equal((6, 4), (inner, boxes));
        // An attack needs its Shell; a missing listener is allowed, as other tests show.
        Assert.Throws<ArgumentNullException>(() => KQBattle.CastAndSend(default, new KQOffensive { attack = new KQMAttack() }, null));
    }

    [Fact]
    public void Only_what_the_players_side_deals_is_counted()
    {
        var (hero, enemy) = (Spawn(Battle.teamAlly), Spawn(x: 1));
        KQBattle.CastAndSend(enemy.Position, Attack(enemy), null);
        Assert.Equal(0, Battle.DamageTotal);
        KQBattle.CastAndSend(hero.Position, Attack(hero, a => a.damage = 20), null);
        // A range and not 20, because luck and protection change the damage.
        Assert.InRange(Battle.DamageTotal, 5, 22);
    }

    [Fact]
    public void A_repeating_attack_strikes_as_often_as_its_clip_the_first_time_at_once()
    {
        var attacker = Spawn(Battle.teamAlly);
        Spawn(x: 1);
        var strikes = new List<float>();
        KQBattle.RepeatingAttack(Attack(attacker, a => (a.clip, a.cooldown) = (4, .5f)), attacker.Position, new Listener(_ => strikes.Add(MathF.Round(Clock.Time, 1))));
        Ticks(300);
        // Four strikes for a clip of 4. The 300 ticks last five seconds, so a fifth strike would
        // have been seen.
        Assert.Equal([0, .5f, 1, 1.5f], strikes);
    }

    [Fact]
    public void The_oldest_effect_gives_way_but_never_one_that_is_somebody_elses_by_now()
    {
        var template = World.Template(() => new SceneObject("spark"));
        // spawnFx looks its names up below "Fx/", so the template is offered under that path.
        Resources.AddSource((path, type) => path == "Fx/test spark" && type == typeof(SceneObject) ? template : null);
        var first = KQPool.spawnFx("test spark", default)!;
        MivolPoolPoolKit.despawn(first);
        var danger = MivolPoolPoolKit.spawn(template, default, despawnAfter: 0)!.PresentLife;
        // The freed effect comes back as something else. From now on the same instance must not be
        // removed as an old effect.
        Assert.Same(first, danger.Instance);
        var second = KQPool.spawnFx("test spark", default)!.PresentLife;
        for (var i = 0; i < 101; i++) KQPool.spawnFx("test spark", default);
        // IsSame asks about one life of an instance, not the instance: the danger lives on, while
        // the oldest effect has given way to the later ones.
        Assert.True(danger.IsSame);
        Assert.False(second.IsSame);
    }

    [Fact]
    public void A_thrown_thing_forgets_who_listened_to_its_last_flight()
    {
        var stone = new SceneObject("stone");
        stone.Add<Body>();
        var flight = stone.Add<KQProjectile>();
        flight.Launch(default, default, useGravity: true);
        flight.onCollided += (_, _) => throw new InvalidOperationException("the last thrower");
        flight.Launch(KQProjectile.CalculateInitialVelocity(new(0, 2, 0), new(6, 2, 0), 9.81f, 1), new(0, 2, 0), useGravity: true);
        // Called directly: the second Launch must have dropped the throwing listener, yet left a
        // delegate that can be called.
        flight.onCollided(flight, null!);
        Ticks(120);
        Assert.Equal(6, stone.Transform.Position.X, .2f);
        Assert.Equal(2, stone.Transform.Position.Y, .3f);
    }
}
