/*
 * Plays one story mission to its win, first beside a manager that mirrors units, then through a
 * relay with a second client listening. Play installs the manager in the run's before step. Both
 * tests poll through run.Until with a limit of 900 and give the run's story as failure message.
 */
namespace Tests.Network;

/// <summary>Whole missions while others watch: they must go as well as alone.</summary>
public sealed class SharedStageTests
{
    static StageRun Play(Func<IKQNetworkManager> with) => new("mapSunset6_story02", before: () => Brivor.Instance.networkManager = with());

    [Fact]
    public void A_mission_is_won_beside_mirrored_units()
    {
        var others = new KQNetworkManagerDummy();
        var run = Play(() => others);
        var most = 0;
        Assert.True(run.Until(() =>
        {
            // The peak is kept because mirrored units may be gone again by the time the mission is
            // won.
            most = Math.Max(most, others.Mirrored.Count(view => view.Hologram != null));
            return run.Won;
        }, 900), run.Story);
        Assert.True(most > 1, run.Story);
        Assert.DoesNotContain("Error", run.Story);
    }

    [Fact]
    public void A_friend_hears_of_every_unit_of_a_mission_and_of_its_end()
    {
        var service = new RoomService();
        var run = Play(() =>
        {
            KQRelay.Use(service);
            return new SceneObject("shared").Add<KQNetworkBattleManagerRelay>();
        });
        Peer? friend = null;
        Assert.True(run.Until(() =>
        {
            // The friend joins once the relay has a room, so that there is one to find.
            if (friend == null && KQRelay.Client.Room != null) (friend = new(service, App.Version)).Client.JoinRandomRoom();
            friend?.Client.Pump();
            return run.Won;
        }, 900), run.Story);
        run.For(2);
        friend!.Client.Pump();
        Assert.DoesNotContain("Error", run.Story);
        Assert.True(friend.Units.Count > 5, run.Story);
        Assert.InRange(friend.Heard.Count(what => what == "gone"), friend.Units.Count - 3, friend.Units.Count);
        Assert.NotEmpty(friend.News);
    }
}
