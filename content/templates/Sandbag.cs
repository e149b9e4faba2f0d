/*
 * Builds a training target: a root at hip height with a damage text, a picture and a capsule
 * hurt-box below it, tied together by the TestingSandbag that Hang returns.
 */
using Theatre.Streets;

namespace Content.Templates;

/// <summary>Takes every blow and says how hard it was.</summary>
static class Sandbag
{
    const float Height = 1.9f;                                      // metres
    /// <summary>
    /// Each turn starts at the angle where the last one ended, 0 to 16 to -8 to 0. "Bag" is the
    /// child's name in Hang, so the two change together.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips swings = new AnimatorClips("bag").State("Still", .1f)
        .State("Hit", .45f, s => s.Turn("Bag", 0, 16, 0, .08f).Turn("Bag", 16, -8, .08f, .25f).Turn("Bag", -8, 0, .25f, .45f));

    public static TestingSandbag Hang(float x, float z)
    {
        var text = Make("Damage", At(0, 1.35f, 0), With<WorldText>(t => (t.Size, t.Order, t.Colour) = (.5f, 5, Colour.White)));
        // Lowered by as much as the root is raised, so the bag's foot comes to the ground.
        var shown = Make("Bag", At(0, -KQShell.Hip, 0), Make("Sack", At(0, Height / 2, 0),
            With<SpriteView>(v => v.Sprite = PropPictures.Find("Props/sandbag"))));
        var hurtBox = Make("HurtBox", With<Collider>(c => (c.Shape, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule, .5f, Height, true)),
            With<KQAttackReceiver>());
        var sandbag = Make("Sandbag", At(x, KQShell.Hip, z), shown, text, hurtBox, With<Animator>(a => a.Clips = swings));
        return sandbag.Add<TestingSandbag>(s => (s.DamageText, s.Animator, s.AttackReceiver) = (text.Get<WorldText>(), sandbag.Get<Animator>(),
            hurtBox.Get<KQAttackReceiver>()));
    }
}
