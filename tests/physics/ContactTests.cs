/*
 * Checks which contacts are reported, to whom and in what order. A Diary on an object writes a
 * letter for each contact event, capital for triggers and small for solid ones, and the tests
 * compare its text after a known number of ticks. Where events of one pair matter, Only narrows
 * the diary to it. Other tests listen to Touched directly, also with handlers that switch objects
 * off or throw during the report.
 */
using static Tests.PhysicsTests.Street;

namespace Tests.PhysicsTests;

public class ContactTests
{
    public ContactTests() => Open();

    [Fact]
    public void A_zone_tells_who_walks_in_stays_and_leaves()
    {
        var hero = Walker("hero", new(0, .9f, 0));
        var collector = new SceneObject("collector", hero.Object) { Layer = Layers.Collector }.Add<Collider>(c =>
        {
            c.Shape = ColliderShape.Capsule;
            (c.Radius, c.Height, c.Trigger) = (2, 6, true);
        });
        var zone = Box("zone", new(10, 0, 0), new(1, 60, 60), trigger: true);
        var diary = zone.Object.Add<Diary>();
        // The hero's own collider walks into the zone too; without this the diary would mix both
        // contacts.
        diary.Only = collector;
        // 60 steps of 1/6 carry him 10 along, to the middle of the zone.
        Ticks(60, () => hero.Transform.Position += new Vector3(1 / 6f, 0, 0));
        var steps = diary.Text.Length;
        Ticks(60);                                                                           // stands still inside
        // The text already holds one E and steps - 1 times S; 60 more ticks add 60 S, which makes
        // steps + 59.
        Assert.Equal("E" + new string('S', steps + 59), diary.Text);
        Assert.Same(collector, diary.Last);
        Ticks(60, () => hero.Transform.Position += new Vector3(1 / 6f, 0, 0));
        Assert.EndsWith("SX", diary.Text);
        // One E and one X: the contact neither broke nor began anew on the way.
        Assert.Equal(2, diary.Text.Count(c => c != 'S'));

        zone.Object.SetActive(false);
        hero.Transform.Position = new(10, .9f, 0);
        Ticks(5);
        Assert.EndsWith("SX", diary.Text);
    }

    [Fact]
    public void A_zone_shown_around_a_standing_hero_finds_him()
    {
        var hero = Walker("hero", new(0, .9f, 0));
        var zone = Box("zone", default, new(4, 9, 9), trigger: true);
        zone.Object.SetActive(false);
        var text = "";
        zone.Touched += c => text += c.Phase.ToString()[0];
        Ticks(5);
        zone.Object.SetActive(true);
        // A single tick must do, although nobody moves.
        Ticks(1);
        Assert.Equal("E", text);
        Ticks(120);

        var late = 0;
        zone.Touched += c =>
        {
            // Stay counts 1 and other phases 100, so a result of 1 proves a single Stay and no
            // Exit after the handler has switched the zone off.
            late += c.Phase == ContactPhase.Stay ? 1 : 100;
            zone.Object.SetActive(false);
        };
        Ticks(3);
        Assert.Equal(1, late);

        text = "";
        zone.Object.SetActive(true);                                                          // a new contact, not the end of the old one
        Ticks(1);
        Assert.Equal("E", text);
        Assert.True(hero.Live);
    }

    [Fact]
    public void Whoever_is_left_hears_the_end_once()
    {
        var zone = Box("zone", default, new(4, 9, 9), trigger: true);
        var diary = zone.Object.Add<Diary>();
        var guest = Ball("guest", default, 1, trigger: true);
        var guestDiary = guest.Object.Add<Diary>();
        Ticks(2);
        // Destruction takes effect after the next tick's contacts: both sides still hear one Stay,
        // then the zone alone hears the Exit.
        guest.Object.Destroy();
        Ticks(4);
        Assert.Equal(("ESSX", "ESS"), (diary.Text, guestDiary.Text));
    }

    [Fact]
    public void Contact_handlers_may_switch_and_fail_without_harm_to_others()
    {
        // The handler below throws on purpose; the listener takes the log's messages and does
        // nothing with them.
        Log.ListenWith((_, _) => { });
        var zone = Box("zone", default, new(4, 9, 9), trigger: true);
        var hero = Walker("hero", new(0, .9f, 0));
        var other = Ball("other", new(1, 1, 0), .2f, trigger: true);
        var diary = other.Object.Add<Diary>();
        diary.Only = zone;
        hero.Touched += _ => throw new InvalidOperationException("broken handler");
        // The zone's contact with the hero is reported first, so the other ball is off before its
        // own Enter is due.
        zone.Touched += c => { if (c.Other == hero) other.Object.SetActive(false); };
        Ticks(3);
        Assert.Equal("", diary.Text);                                                         // switched off earlier in the same report
        Assert.True(Log.Errors > 0);
    }

    [Theory]
    [InlineData(Layers.Thrown, false)]
    [InlineData(Layers.Pickup, true)]
    [InlineData(Layers.Default, true)]
    public void The_collector_hears_of_pickups_and_shots_never_of_thrown_things(int layer, bool met)
    {
        var hero = Walker("hero", new(0, .9f, 0));
        var collector = new SceneObject("collector", hero.Object) { Layer = Layers.Collector }.Add<Collider>(c => (c.Radius, c.Trigger) = (2, true));
        var diary = collector.Object.Add<Diary>();
        // The thing lies 1 away, well within the collector's radius of 2, so only its layer
        // decides.
        Ball("thing", new(1, 1, 0), .2f, layer).Flying(gravity: false);
        Ticks(1);
        Assert.Equal(met ? "E" : "", diary.Text);
    }

    [Fact]
    public void A_grenade_misses_its_thrower_and_lands_at_its_target()
    {
        var hero = Walker("hero", new(0, .9f, 0));
        new SceneObject("collector", hero.Object) { Layer = Layers.Collector }.Add<Collider>(c => (c.Radius, c.Trigger) = (2, true));
        Pillar("mouth", new(0, 1, 0), .5f, 2, Layers.EnemyHurtBox, trigger: true);
        // The grenade starts inside the thrower, his collector and the hurt-box, and must report
        // none of them.
        var grenade = Ball("grenade", new(0, 1, 0), .1f, Layers.Thrown);
        var diary = grenade.Object.Add<Diary>();
        // From height 1 down to its radius of .1 it flies about 1.02 seconds at 9.81, and 5 a
        // second carries it to about 5.
        grenade.Flying(new(5, 4.1f, 0));
        Ticks(30);
        Assert.Equal("", diary.Text);
        for (var i = 0; i < 60 && diary.Text == ""; i++) World.Tick();
        Assert.Equal(("e", "ground"), (diary.Text, diary.Last!.Object.Name));
        Assert.Equal(5, grenade.Transform.Position.X, .3f);
    }

    [Fact]
    public void Parts_of_one_body_and_ignored_pairs_never_meet()
    {
        var one = Ball("one", new(0, 5, 0), 1, trigger: true);
        one.Flying(gravity: false);
        var diary = one.Object.Add<Diary>();
        // The part has no body of its own and overlaps its parent, which must not count as a
        // contact.
        var part = new SceneObject("part", one.Object).Add<Collider>(c => (c.Radius, c.Trigger) = (1, true));
        Ticks(2);
        var stranger = Ball("stranger", new(0, 5, 0), 1, trigger: true);
        // The stranger overlaps both colliders, so each pair has to be ignored by itself.
        Physics.Ignore(one, stranger);
        Physics.Ignore(stranger, part);
        Ticks(2);
        Assert.Equal("", diary.Text);
        // Passing false lifts the rule, and the pair that already overlaps meets in the next tick.
        Physics.Ignore(one, stranger, false);
        Ticks(1);
        Assert.Contains('E', diary.Text);
    }
}
