/*
 * Builds the small objects of a battle and fills the asset with the player's stars, smoke and hero
 * pictures. Each builder makes its object anew from nested children and traits, and a child that a
 * component must refer to is made first and kept in a local. Clip sets and the list of pieces are
 * static and shared by what is built. Clips find their targets by child name, so a child and its
 * clip have to be renamed together.
 */
using static Content.Widgets.Ui;

namespace Content.Templates;

/// <summary>Small things that every battle needs: numbers, bubbles, sounds, stars and what is left of a burst unit.</summary>
static class BattleParts
{
    /// <summary>
    /// The text springs up to full size within .16 seconds and climbs for the whole second, but
    /// stays opaque until .65, so that it can be read before it goes.
    /// </summary>
    static readonly AnimatorClips number = new AnimatorClips("number").State("rise", 1, s => s
        .Scale("Text", .3f, 1, 0, .16f, Ease.Over)
        .Move("Text", default, new(0, 1.1f), 0, 1, Ease.Out)
        .Fade("Text", 1, 0, .65f, 1));

    static readonly AnimatorClips bubble = new AnimatorClips("bubble").State("open", .25f, s => s.Scale("", .2f, 1, ease: Ease.Over));

    /// <summary>
    /// "fly" animates nothing, because the piece's Body moves it. "ScartterFade" leaves the piece
    /// opaque for the first .6 of its 1.6 seconds.
    /// </summary>
    static readonly AnimatorClips piece = new AnimatorClips("piece").State("fly", 1, loop: true).State("ScartterFade", 1.6f, s => s.Fade("", 1, 0, .6f));

    /// <summary>What a burst unit consists of: it is a comic.</summary>
    static readonly string[] pieces = ["Props/beef", "Props/pork", "Props/beef", "Props/pork", "Props/donut", "Props/beef", "Props/pork"];
    const float PieceSize = .45f;

    /// <summary>Metres.</summary>
    const float StarsBelow = 1.15f;

    /// <summary>Shown before everything that stands in the street.</summary>
    const int InFront = 5;

    public static SceneObject Number()
    {
        var text = Make("Text", With<WorldText>(t => (t.Size, t.Order, t.GivesWay, t.Notice) = (.42f, InFront + 1, true, true)));
        return Make("Number", text, With<Animator>(a => a.Clips = number), With<MivolBoucingNumber>(n => n.textMeshes = [text.Get<WorldText>()!]));
    }

    public static SceneObject Bubble()
    {
        // Numbers fly before it, names lie behind it.
        var label = Make("Text", With<WorldText>(t => (t.Size, t.Order, t.Colour, t.Paper) = (.23f, InFront, Ui.Ink, "bubble white")));
        // The animator sits on the raised child and not on the root, so that the bubble grows
        // about its own place. Scaled at the root, it would also shoot up from the ground.
        var shown = Make("Shown", At(0, 1.85f, 0), With<Animator>(a => a.Clips = bubble), label);
        return Make("Bubble", shown, With<KQUIBubbleBox>(b => (b.label, b._animator) = (label.Get<WorldText>(), shown.Get<Animator>())));
    }

    public static SceneObject Sound() => Make("Sound", With<AudioSource>(a => a.SpatialBlend = 1));

    /// <summary>Whoever sees stars lies on the ground, well below the place where they are hung up.</summary>
    static SceneObject FaintStars() => Make("FaintStars", Make("Stars", At(0, -StarsBelow, 0), With<Particles>(p => p.Effect = "buffStun")));

    const int Rarities = 5;

    /// <summary>Behind the faces of a list, so that one finds his hero at a glance.</summary>
    static readonly Dictionary<string, Colour> heroColours = new()
    {
        [nameof(KQMHero.Name.Rizade)] = new(1, .45f, .4f), [nameof(KQMHero.Name.Vizoro)] = new(1, .7f, .82f),
        [nameof(KQMHero.Name.Vodi)] = new(.5f, .75f, 1), [nameof(KQMHero.Name.Videro)] = new(.62f, .9f, .5f),
    };

    public static SceneObject PlayerAsset() => Make("PlayerAsset", With<KQPlayerAsset>(a =>
    {
        a._prefabFaintStar = World.Template(FaintStars);
        // OfType drops a null, so a missing smoke gives an empty list and not a list with a null
        // in it.
        a._prefabSmokesWalk = [.. new[] { Resources.Load<SceneObject>("Fx/SmokeWalk") }.OfType<SceneObject>()];
        (a._prefabSmokeBrakesLeft, a._prefabSmokeBrakesRight) = (Resources.Load<SceneObject>("Fx/SmokeBrakesLeft"),
            Resources.Load<SceneObject>("Fx/SmokeBrakesRight"));
        (a.colorMagic, a.colorRare) = (new(.62f, .88f, 1), new(1, .8f, .2f));
        // Six entries: index 0 is the empty sign, and 1 to 5 hold one and the same star, because
        // Sign is called once and its result repeated.
        a._stars = [Sign("nostar"), .. Enumerable.Repeat(Sign("star"), Rarities)];
        // The sets follow the enum, so a new hero gets one by himself, with pictures found by his
        // name and white until heroColours knows him.
        a._heroSets = [.. Enum.GetNames<KQMHero.Name>().Select(name => new KQPlayerAsset.HeroSet
        {
            name = name, icon = Resources.Load<Sprite>("ShellIcons/Icon_" + name), nameImage = Resources.Load<Sprite>("Portraits/" + name),
            color = heroColours.GetValueOrDefault(name, Colour.White),
        })];
    }));

    public static SceneObject CorpseBurst()
    {
        var burst = Make("CorpseBurst", With<KQScartterEffect>());
        // A name may come up repeatedly, and each entry becomes a piece of its own: here three of
        // beef, three of pork and a donut.
        foreach (var name in pieces)
            burst.Put(Make("Piece", On(Layers.Thrown),
                With<SpriteView>(v => v.Sprite = new(name, new Vector2(PieceSize))),
                With<Collider>(c => c.Radius = PieceSize / 3),
                With<Body>(b => b.Bounce = .4f),
                With<Animator>(a => a.Clips = piece),
                With<MivolEventCollider>()));
        return burst;
    }
}
