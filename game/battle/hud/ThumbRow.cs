namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>
/// Buttons for thumbs, large and where the thumb lies. While keys or a pad steer they only tell: then they stand small in a
/// row on the pavement below the road, where nobody fights. Large ones turn to glass while somebody stands behind them whom
/// the player has to see.
/// </summary>
public sealed class ThumbRow : Component
{
    /// <summary>Canvas units: half a button in the row, from one to the next, and of the first one's middle from the corner.</summary>
    const float Radius = 62, Apart = 138;
    static readonly Vector2 corner = new(-86, 80);

    /// <summary>Canvas units from the screen's middle to the arrow, above the large buttons and below the street's signs.</summary>
    const float ArrowAboveThumbs = 90, ArrowBelowSigns = -40;

    /// <summary>How much is left of the large buttons while they hide somebody, and canvas units from his middle to his side.</summary>
    const float Glass = .4f, Side = 40;

    /// <summary>Ways a second between the two places, and to glass and back: where one comes after the other, it stays.</summary>
    const float Speed = 4, Clears = 4, Thickens = 1;

    /// <summary>One button, or what shares its place.</summary>
    [SceneSet]
    public sealed class Part
    {
        [SceneSet(Needed = true)] public Widget? Widget;

        /// <summary>Where it lies under the thumb.</summary>
        [SceneSet] public Vector2 Thumb;

        /// <summary>In the row, from the right.</summary>
        [SceneSet] public int Number;

        /// <summary>Its key, which stays as large as it was.</summary>
        [SceneSet] public Widget? Name;

        /// <summary>A pad has no such button.</summary>
        [SceneSet] public bool KeysOnly;
    }

    [SceneSet(Needed = true)] public Part[] Parts = [];

    /// <summary>The arrow at the buttons' edge: the large ones would cover it.</summary>
    [SceneSet] public Widget? Arrow;

    /// <summary>All of the buttons.</summary>
    [SceneSet] public WidgetGroup? Group;

    float way;

    protected override void OnEnabled()
    {
        way = Goal;
        Arrange();
    }

    static float Goal => Input.Device == Device.Pointer ? 0 : 1;

    protected override void OnUpdate()
    {
        var step = Speed * Clock.UnscaledDelta;
        way += Math.Clamp(Goal - way, -step, step);
        Group?.Alpha += Math.Clamp((Goal == 0 && HidesSomebody ? Glass : 1) - Group.Alpha, -Clears * Clock.UnscaledDelta, Thickens * Clock.UnscaledDelta);
        Arrange();
    }

    /// <summary>The hero, who is after him, or whom he protects.</summary>
    bool HidesSomebody
    {
        get
        {
            if (KQBattle.battleManager is not { MyHero: { } hero } battle || Camera.Main is not { } camera) return false;
            if (Hides(hero, camera) || battle.Protectee is { Dead: false } dear && Hides(dear, camera)) return true;
            foreach (var enemy in battle.teamEnemy.Alives)
                if (Hides(enemy, camera)) return true;
            return false;
        }
    }

    bool Hides(IKQTeamMember member, Camera camera)
    {
        var at = camera.WorldToScreen(member.Position);
        foreach (var part in Parts)
            if (part.Widget!.Live && Vector2.Distance(new(at.X - Screen.Width, at.Y), part.Thumb) < part.Widget.Size.X / 2 + Side) return true;
        return false;
    }

    void Arrange()
    {
        var share = way * way * (3 - 2 * way);
        Arrow?.Position = new(Arrow.Position.X, float.Lerp(ArrowAboveThumbs, ArrowBelowSigns, share));
        foreach (var part in Parts)
        {
            var button = part.Widget!;
            var scale = 1 + (2 * Radius / button.Size.X - 1) * share;
            button.Position = Vector2.Lerp(part.Thumb, corner - new Vector2(Apart * part.Number, 0), share);
            button.Transform.LocalScale = new(part.KeysOnly && Input.Device == Device.Pad ? 0 : scale);
            part.Name?.Transform.LocalScale = new(1 / scale);
        }
    }
}
