/*
 * Puts the game and a Peer into one battle room and checks both directions: what the game tells
 * about its own units, and what it makes of the units and values that the peer sends. Run ticks
 * the world and pumps the peer after each tick. AppendView announces a unit to the others, while
 * shared.State decides whether theirs are shown: Active brings them into the teams, Pending takes
 * them out. Some tests record what the peer heard and let him send it back as his own.
 */
using Halvemont.MobileGameBrivor.Network;
using Tests.Battle;

namespace Tests.Network;

/// <summary>A battle that another player takes part in. What he sends was recorded from this very game.</summary>
public sealed class SharedBattleTests : HeroBattle
{
    readonly KQNetworkBattleManagerRelay shared;
    readonly Peer friend;

    public SharedBattleTests()
    {
        Settings.Open(null);
        var service = new RoomService();
        KQRelay.Use(service);
        shared = new SceneObject("shared").Add<KQNetworkBattleManagerRelay>();
        // The random join below only finds the battle's room if both sides have the same version,
        // so the peer's default doesn't do here.
        friend = new(service, App.Version);
        Run(5);
        friend.Client.JoinRandomRoom();
        Run(5);
        Assert.Equal(2, KQRelay.Client.Players.Count);
        Battle.InControlMode = true;
    }

    void Run(int ticks)
    {
        for (var i = 0; i < ticks; i++)
        {
            Ticks(1);
            friend.Client.Pump();
        }
    }

    KQShell Zombie(float x)
    {
        var unit = Battle.CreateMinionWithoutNetworkView(KQModel.Minion.ZombieDidaDaZez, Battle.teamEnemy, new(x, KQShell.Hip, 0))!;
        shared.AppendView(unit.Origin);
        return (KQShell)unit;
    }

    KQShell[] Enemies => [.. Battle.teamEnemy.OfType<KQShell>()];

    [Fact]
    public void Everybody_sees_how_it_goes_with_whom_they_protect()
    {
        var fiddler = Content.Templates.Objectives.Fiddler(0, 3);
        fiddler.Initialize();
        fiddler.Hp.rate = .5f;
        Run(30);
        Assert.Equal((.5f, "whole_intro_PlayingFiddle"), ((float)friend.News[^1].Values[0]!, (string)friend.News[^1].Values[1]!));

        var defeats = 0;
        Battle.Defeated += (_, _) => defeats++;
        // Bad values are dropped one by one: NaN and a text leave the rate alone, while .2 is
        // taken although the motion beside it is unknown.
        foreach (object?[] news in (object?[][])[[float.NaN, null], ["x"], [.2f, "no such motion"]]) fiddler.Read(news);
        Assert.Equal((.2f, 0), (fiddler.Hp.rate, defeats));
        fiddler.Read([0f, "whole_Dead_PlayingFiddle"]);
        // News is streamed again and again, so reading the same death twice must count as one
        // defeat.
        fiddler.Read([0f, "whole_Dead_PlayingFiddle"]);
        Assert.Equal(1, defeats);
    }

    [Fact]
    public void The_others_hear_of_a_unit_for_as_long_as_it_exists()
    {
        var zombie = Zombie(3);
        Run(60);
        var told = Assert.Single(friend.Units);
        Assert.StartsWith("{\"HeroData\":null,\"MinionId\":", (string)told.Values[2]!);
        // About one message in six ticks: 60 ticks give some ten.
        Assert.InRange(friend.News.Count, 8, 11);
        Assert.IsType<SyncData>(SyncData.From(friend.News[^1].Values));
        Assert.Equal(12, friend.News[^1].Values.Length);
        zombie.despawn();
        // The others hear that a unit is gone with some delay, within these 65 ticks.
        Run(65);
        Assert.Equal(["joined", "gone"], friend.Heard);
        Assert.Empty(shared.Views);
    }

    [Fact]
    public void A_copy_does_what_its_original_does_and_nothing_that_a_third_one_says()
    {
        var original = Zombie(3);
        Run(90);
        // The unit's description and its last values are kept, then the original goes, so that the
        // enemy seen later can only be the copy.
        var (unit, news) = ((string)friend.Units[0].Values[2]!, friend.News[^1].Values);
        original.despawn();
        Run(65);

        shared.State = State.Pending;
        var view = friend.Show(unit, new(-4, KQShell.Hip, 0));
        Run(2);
        Assert.Empty(Enemies);
        shared.State = State.Active;
        // Setting the same state again must not bring in a second copy.
        shared.State = State.Active;
        var copy = Assert.Single(Enemies);

        // Replaces the two positions, at 7 and 8, and leaves the other ten values as recorded.
        object?[] At(float x) => [.. news.Select((value, i) => i is 7 or 8 ? new Vector3(x, KQShell.Hip, 0) : value)];
        for (var i = 0; i < 10; i++)
        {
            friend.Client.Stream(view, At(-2));
            Run(6);
        }
        Assert.True(copy.IsHologram);
        Assert.Equal(-2, copy.Position.X, .2f);

        // Each of these must be ignored as a whole: a position that is NaN, 11 values in place of
        // 12, a text where a number belongs, and a view that doesn't exist. The last three say 9,
        // so taking one would pull the copy away from -2.
        friend.Client.Stream(view, At(float.NaN));
        friend.Client.Stream(view, [.. At(9).Take(11)]);
        friend.Client.Stream(view, [.. At(9).Select((value, i) => i == 6 ? "much" : value)]);
        friend.Client.Stream(view + 1_000_000, At(9));
        Run(6);
        Assert.Equal(-2, copy.Position.X, .2f);

        shared.State = State.Pending;
        Assert.Empty(Enemies);
        shared.State = State.Active;
        Assert.Single(Enemies);
        friend.Client.LeaveRoom();
        Run(3);
        Assert.Equal((0, 0), (Enemies.Length, shared.Views.Count));
    }

    /// <summary>
    /// A minion that doesn't exist, text that breaks off, an unknown scene path and an unknown
    /// hero.
    /// </summary>
    [Theory]
    [InlineData("{\"MinionId\":77777,\"ScenePath\":\"\"}")]
    [InlineData("{\"MinionId\":\"what\"")]
    [InlineData("{\"MinionId\":30,\"ScenePath\":\"elsewhere\"}")]
    [InlineData("{\"HeroData\":{\"Name\":99,\"Equipments\":null},\"ScenePath\":\"\"}")]
    public void What_this_game_does_not_know_is_not_shown(string unit)
    {
        shared.State = State.Active;
        friend.Show(unit);
        friend.Client.Instantiate("System/_SystemBattle", default, Quaternion.Identity, ofRoom: false);
        friend.Show(unit, new(float.NaN));
        Run(3);
        // No unit joins either team, although one view is still kept from the three attempts.
        Assert.Equal((0, 0, 1), (Enemies.Length, Battle.teamAlly.Count, shared.Views.Count));
    }

    [Fact]
    public void A_friends_hero_comes_with_his_card()
    {
        var hero = Hero();
        shared.AppendView(hero.Origin);
        Run(10);
        var card = (string)friend.Units[0].Values[2]!;
        shared.State = State.Active;
        friend.Show(card);
        Run(3);
        // His own hero and the friend's copy, built from the text that was sent for the first.
        Assert.Equal(2, Battle.teamAlly.OfType<KQShellHero>().Count(it => it.HeroData!.Name == hero.HeroData!.Name));

        shared.Enter();
        friend.Client.SetProperty("h", "{\"level\":7,\"Username\":\"friend\"}");
        Run(2);
        Assert.Equal((7u, "friend"), (shared.OtherUsers.Single().level, shared.OtherUsers.Single().Username));
        Assert.NotNull(friend.Client.Others.Single().Get<string>("h"));
        // Text that can't be read takes the user off the list; the earlier card isn't kept.
        friend.Client.SetProperty("h", "[");
        Run(2);
        Assert.Empty(shared.OtherUsers);
    }

    [Fact]
    public void All_see_the_street_that_anybody_may_see()
    {
        var camera = Battle.cameraPrisoner!;
        (camera.left, camera.right) = (-5, 5);
        Run(61);
        Assert.Equal((-5, 5), (camera.left, camera.right));
        friend.Client.SetProperty("l", float.NaN);
        friend.Client.SetProperty("r", 9f);
        Run(61);
        // The wider bound wins: 9 beats the own 5. NaN is passed over, so the left side stays at
        // -5.
        Assert.Equal((-5, 9), (camera.left, camera.right));
        Assert.Equal(-5f, friend.Client.Others.Single().Get<float>("l"));
    }

    [Fact]
    public void The_emulation_mirrors_a_unit_beside_it_until_it_is_gone()
    {
        var others = new KQNetworkManagerDummy { State = State.Active };
        Assert.Equal(["ddd", "bbb", "cccc"], others.OtherUsers.Select(user => user.Username));
        var sections = new List<byte>();
        others.onSectionChanged += (_, section) => sections.Add(section);
        var unit = (KQShell)Battle.CreateMinionWithoutNetworkView(KQModel.Minion.ZombieDidaDaZez, Battle.teamEnemy, new(0, KQShell.Hip, 0))!;
        others.AppendView(unit.Origin);
        var mirror = (KQShell)others.Mirrored[0].Hologram!;
        // The mirror is only for show and must not stand in the team, or it would count as an
        // enemy.
        Assert.DoesNotContain(mirror, Enemies);
        Run(120);
        Assert.Equal([0], sections);
        // The mirror keeps 2 to the right of its unit, give or take half.
        Assert.Equal(unit.Position.X + 2, mirror.Position.X, .5f);
        unit.despawn();
        Run(5);
        Assert.Equal((0, false), (others.Mirrored.Count, mirror.Object.Active));
    }
}
