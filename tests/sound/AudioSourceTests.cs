/*
 * Plays AudioSources in a bare world and checks when they stop and what AudioSource.Hear reports
 * of them. The constructor gives each test its own object with a half-second clip. The tests then
 * let time pass with Ticks, inherited from WorldTest, and look at Playing or at the list that Hear
 * fills.
 */
using Tests.Engine;

namespace Tests.Sound;

/// <summary>Sounds end by the clock, whether somebody hears them or not.</summary>
public sealed class AudioSourceTests : WorldTest
{
    readonly SceneObject place;
    readonly AudioSource source;
    readonly List<HeardSound> heard = [];

    public AudioSourceTests()
    {
        place = new SceneObject("place");
        source = place.Add<AudioSource>();
        source.Clip = new AudioClip("shot", .5f);
    }

    [Fact]
    public void A_clip_ends_after_its_length_also_in_a_pause_and_sooner_at_a_higher_pitch()
    {
        Clock.Pause(this);
        source.Play();
        // Half a second is 30 ticks, so the clip still plays after 29 and is over with the next
        // one. At pitch 2 it takes 15.
        Ticks(29);
        Assert.True(source.Playing);
        Ticks(1);
        Assert.False(source.Playing);
        source.Pitch = 2;
        source.Play();
        Ticks(15);
        Assert.False(source.Playing);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_or_its_object_hidden()
    {
        source.Loop = true;
        source.Play();
        Ticks(100);
        Assert.True(source.Playing);
        // Hiding the object ends the loop, and showing it again must not revive it, so Playing is
        // read after both.
        place.SetActive(false);
        place.SetActive(true);
        Assert.False(source.Playing);
        source.Play();
        source.Stop();
        AudioSource.Hear(heard);
        Assert.Empty(heard);
    }

    [Fact]
    public void Without_a_clip_there_is_silence()
    {
        source.Clip = null;
        source.Play();
        Ticks(1);
        Assert.False(source.Playing);
        Assert.Empty(Logged);
    }

    [Fact]
    public void What_is_far_away_is_quieter_and_comes_from_its_side()
    {
        new SceneObject("ears").Add<AudioListener>();
        var far = new SceneObject("far").Add<AudioSource>();
        far.Transform.Position = new Vector3(-15, 0, 0);
        (far.Clip, far.SpatialBlend, far.MaxDistance) = (source.Clip, 1, 20);
        (source.SpatialBlend, source.MaxDistance) = (1, 20);
        source.Play();
        far.Play();
        AudioSource.Hear(heard);
        Assert.Equal((1, 0), (heard[0].Volume, heard[0].Pan));
        Assert.InRange(heard[1].Volume, .05f, .5f);
        Assert.InRange(heard[1].Pan, -1, -.5f);
        // 25 lies beyond the MaxDistance of 20, and the source stays in the list at volume 0. Hear
        // has to refill the list rather than append to it, or heard[1] would still be the reading
        // from -15.
        far.Transform.Position = new Vector3(25, 0, 0);
        AudioSource.Hear(heard);
        Assert.Equal(0, heard[1].Volume);
        far.SpatialBlend = 0;
        AudioSource.Hear(heard);
        Assert.Equal((1, 0), (heard[1].Volume, heard[1].Pan));
    }
}
