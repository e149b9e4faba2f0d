/*
 * Checks playback, bone positions and event reports of a skeleton that lives in a ticking world.
 * xUnit makes a new instance for each test, so the constructor gives each one a fresh hero and an
 * empty list, into which the hero's track events are written as short strings. A test then changes
 * the hero, ticks the world where the change needs a frame to show, and reads back clips, times,
 * places or the list.
 */
using Tests.Engine;

namespace Tests.Figures;

/// <summary>Figures as parts of the world: when they live, when they rest, where their bones are.</summary>
public sealed class SkeletonTests : WorldTest
{
    readonly Skeleton hero;
    readonly List<string> told = [];

    public SkeletonTests()
    {
        hero = new SceneObject("hero").Add<Skeleton>(s => { s.Data = new SkeletonData("rizade"); s.StartAnimation = "lower_Idle"; });
        hero.Transform.LocalScale = new Vector3(Skeleton.Unit);
        hero.Completed += (track, _) => told.Add($"done {track}");
        hero.Ended += track => told.Add($"end {track}");
        hero.Cued += (_, cue) => told.Add(cue.Name);
    }

    [Fact]
    public void It_stands_in_pauses_and_while_disabled_and_shows_nothing_before_its_first_tick()
    {
        Assert.Equal("lower_Idle", hero.Current(0)!.Clip.Name);
        Assert.False(hero.Figure!.Shown);
        World.Tick();
        Assert.True(hero.Figure.Shown);
        // Taken after the first tick, so the paused tick and the disabled tick below must both add
        // nothing.
        var time = hero.Current(0)!.Time;
        Clock.Pause(this);
        World.Tick();
        Clock.Resume(this);
        hero.Enabled = false;
        World.Tick();
        Assert.Equal(time, hero.Current(0)!.Time);
        hero.Object.SetActive(false);
        hero.Enabled = true;
        hero.Object.SetActive(true);
        World.Tick();
        Assert.Equal(time + 1 / 60f, hero.Current(0)!.Time, 4);                     // showing goes on where it stood
    }

    [Fact]
    public void Missing_clips_change_nothing_and_ends_come_inside_set()
    {
        Assert.Null(hero.Find("whole_Levitate"));
        Assert.Null(hero.Set(0, "whole_Levitate", false));
        Assert.Equal("lower_Idle", hero.Current(0)!.Clip.Name);
        // Find and Set both asked for the missing clip, yet one log entry is expected for the two.
        Assert.Single(Logged);
        told.Clear();
        hero.Set(0, "lower_Run", true);
        Assert.Equal(["end 0"], told);
        hero.Clear(0);
        Assert.Null(hero.Current(0));
        // Still the one entry from Set: clearing the track has reported no second end.
        Assert.Equal(["end 0"], told);
    }

    [Fact]
    public void Bones_have_places_in_the_world_on_both_sides_and_followers_keep_to_them()
    {
        hero.Transform.Position = new Vector3(10, 0, 2);
        var follower = new SceneObject("hand").Add<BoneFollower>(f => { f.Skeleton = hero; f.Bone = "mouth"; });
        World.Tick();
        Assert.Equal(.1f, hero.Feet.Y, 3);
        Assert.Equal(1, hero.Size, 3);
        var mouth = hero.BoneInWorld("mouth");
        Assert.InRange(mouth.Y, 1, 1.9f);
        Assert.InRange(mouth.X, 10.01f, 10.6f);
        hero.FlipX = true;
        World.Tick();
        // Mirrored about the hero's x of 10, so 10.01 to 10.6 becomes 9.4 to 9.99.
        Assert.InRange(hero.BoneInWorld("mouth").X, 9.4f, 9.99f);
        Assert.Equal(hero.BoneInWorld("mouth"), follower.Transform.Position);
        hero.SetAttachment("weaponR", "smg");
        Assert.Equal("smg", hero.GetAttachment("weaponR"));
        hero.Data = new SkeletonData("nobody");
        World.Tick();
        Assert.False(hero.Valid);
        Assert.Single(Logged);
    }
}
