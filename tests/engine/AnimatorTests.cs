/*
 * Plays one small set of clips on scene objects and checks them after a number of ticks, sixty to
 * the second. "idle" is the first state, which an animator begins when it is shown; "hit" repeats
 * and "out" leads to "idle". The tests share Clips, but each Animator has its own State.
 */
namespace Tests.Engine;

public sealed class AnimatorTests : WorldTest
{
    static readonly AnimatorClips Clips = new AnimatorClips("page")
        .State("idle", 1, s => s.Move("card", default, new Vector2(1, 0), 0, .25f, Ease.Even).Move("card", new Vector2(1, 0), new Vector2(1, 2), .5f, 1, Ease.Even).Switch("glow", .5f, true))
        .State("hit", .2f, s => s.Call(0, "Fire").Call(.1f, "Fire").Scale("card", 2, 2), loop: true)
        .State("out", .1f, s => s.Call(.1f, "Fire"), then: "idle");

    [Fact]
    public void States_move_switch_and_call_and_showing_starts_the_first_one_again()
    {
        var top = new SceneObject("top");
        var probe = top.Add<Probe>();
        var card = new SceneObject("card", top).Transform;
        var glow = new SceneObject("glow", top);
        glow.SetActive(false);
        card.LocalPosition = new Vector3(10, 0, 0);
        var animator = top.Add<Animator>(a => a.Clips = Clips);
        Ticks(15);
        // After .25 s the first move is complete. Its offset of 1 is added to the card's own place
        // at 10.
        Assert.Equal(new Vector3(11, 0, 0), card.LocalPosition);
        Ticks(45);
        Assert.Equal((new Vector3(11, 2, 0), true, false), (Round(card.LocalPosition), glow.Active, animator.Playing));

        animator.Play("hit");
        // Play acts without a tick: it first takes back the move and the glow of "idle", then sets
        // the scale.
        Assert.Equal((new Vector3(10, 0, 0), new Vector3(2), false), (card.LocalPosition, card.LocalScale, glow.Active));
        Ticks(24);
        // 24 ticks are .4 s, with calls at 0, .1, .2, .3 and .4 s.
        Assert.Equal(5, probe.Calls.Count(c => c == "fired"));                      // at once, then twice each .2 s
        animator.Play("nothing");
        Assert.Equal("hit", animator.State);
        Assert.Single(Logged);

        animator.Enabled = false;
        animator.Play("out");
        Ticks(10);
        // Disabled, the animator takes the new state but does not move on, though ten ticks are
        // more than its .1 s.
        Assert.Equal("out", animator.State);
        animator.Enabled = true;
        Ticks(7);
        Assert.Equal("idle", animator.State);
        animator.Play("hit");
        top.SetActive(false);
        top.SetActive(true);
        Assert.Equal("idle", animator.State);

        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), v.Z);
    }

    [Fact]
    public void Pages_open_while_the_game_stands()
    {
        var page = new SceneObject("page", new SceneObject("canvas").Add<Canvas>().Object);
        var onPage = page.Add<Animator>(a => a.Clips = Clips);
        var inWorld = new SceneObject("thing").Add<Animator>(a => a.Clips = Clips);
        foreach (var a in new[] { onPage, inWorld }) a.Play("out");
        Clock.Pause(this);
        Ticks(8);
        // Below a Canvas the .1 s of "out" pass despite the pause; in the world they do not.
        Assert.Equal(("idle", "out"), (onPage.State, inWorld.State));
    }
}
