/*
 * Plays spoken lines in a battle that runs tick by tick, sixty ticks to the second, and checks who
 * may speak, which sound is cut off and how long a bubble stays. The pause between lines and the
 * list of last words are shared by the units, so a test has to let ticks pass before another line
 * is accepted.
 */
namespace Tests.Battle;

public sealed class TalkTests : BattleTest
{
    [Fact]
    public void One_speaks_at_a_time_the_last_words_are_kept_and_who_leaves_lets_others_speak()
    {
        Battle.InControlMode = true;
        var (one, other) = (Spawn(), Spawn(x: 2));
        one.TalkCooldown("a");
        // Refused and not queued: "a" still holds the pause, so "b" has to be said again after
        // five seconds.
        other.TalkCooldown("b");
        Assert.Equal(["a"], KQShell.LastWords);
        Ticks(60 * 5 + 2);
        foreach (var line in (string[])["b", "c", "d"])
        {
            other.TalkCooldown(line);
            Ticks(60 * 5 + 2);
        }
        Assert.Equal(["b", "c", "d"], KQShell.LastWords);
        // The clip would go on for 30 seconds; only the speaker's leaving frees the floor for the
        // shout that the buff brings.
        one.TalkCooldown("e", new AudioClip("e", 30));
        one.despawn();
        Assert.False(Battle.TalkingCoolingDown);
        other.AddBuff(Spawn(Battle.teamAlly), new KQMBuff(KQMBuff.Ids.SkullSpeed));
        Assert.Equal("FUUUUUU !", KQShell.LastWords[^1]);
    }

    /// <summary>The pool gives the source of a spoken line to the next sound, which may be the music of a defeat.</summary>
    [Fact]
    public void Who_is_struck_after_his_line_cuts_no_other_sound_off()
    {
        Battle.InControlMode = true;
        var speaker = Spawn();
        speaker.TalkCooldown("a", new AudioClip("a", .5f));
        var spoken = speaker.Talking;
        // 40 ticks outlast the clip of 30, so its source is free for the music.
        Ticks(40);
        var music = KQAudio.SpawnAudioSource2D(true, new AudioClip("music", 30))!;
        Assert.Same(spoken, music);
        speaker.InterruptTalk();
        Assert.True(music.Playing);
    }

    [Fact]
    public void A_blow_cuts_off_what_was_being_said_but_not_what_is_said_to_it()
    {
        Battle.InControlMode = true;
        var speaker = Spawn();
        speaker.TalkCooldown("a", new AudioClip("a", 5));
        var spoken = speaker.Talking!;
        Ticks(5);
        Strike(speaker, .5f);
        Assert.False(spoken.Playing);
        Ticks(60 * 8);
        speaker.Died += (_, _) => speaker.TalkCooldown("b", new AudioClip("b", 5));
        Strike(speaker, 1.2f);
        Assert.True(speaker.Talking!.Playing);
    }

    /// <summary>Over a shout of one word it had hung for eight seconds of Rizade's ultimate.</summary>
    [Fact]
    public void A_bubble_goes_as_soon_in_a_slow_world()
    {
        var speaker = Spawn();
        speaker.Talk("a");
        Ticks(2);
        var bubble = World.FindFirst<KQUIBubbleBox>()!;
        Clock.Slow(this, .1f);
        Ticks(60);
        Assert.True(bubble.Object.Active);
        // That makes 124 ticks, but only about 14 of them in the slowed world's time, so the
        // bubble must not count by that.
        Ticks(62);
        Assert.False(bubble.Object.Active);
    }
}
