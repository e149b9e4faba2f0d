namespace Content.Templates;

/// <summary>Cut scenes that cover the street. They last as long as the first figure's motion.</summary>
static class Films
{
    /// <summary>Below the battle's interface, whose button skips the film.</summary>
    const int BelowInterface = 5;
    const float Tall = 880;                                         // canvas units of somebody of 1.8 m

    /// <summary>The voice on the radio tests his microphone and doesn't look round. He should.</summary>
    static readonly AnimatorClips passing = new AnimatorClips("film").State("pass", 6.2f, s => s
        .Fade("", 0, 1, 0, .3f).Move("Zombies", new(1500, 0), new(-1700, 0), 1.2f, 6.2f, Ease.Even));

    public static SceneObject MicCheck() => Ui.Screen("Mic check", BelowInterface,
        Make("Film", Filling<Widget>(), With<WidgetGroup>(), With<Animator>(a => a.Clips = passing),
            Make("Sky", Filling<Image>(0, i => i.Style = "backdrop sunset")),
            Figure("Rud", 0, -430, "Rud", "whole_Story1_intro", 1, loop: false),
            Make("Zombies", Widget<Widget>(Centre, 0, 0, 0, 0),
                Figure("First", -260, -560, "ZombieDidaDaZez", "whole_Walk_EquipNothing", .62f),
                Figure("Second", 20, -600, "ZombieOrvik", "whole_Walk_EquipNothing", .7f),
                Figure("Third", 260, -570, "ZombieDidaDaZez", "whole_Walk_EquipNothing", .66f))));

    static SceneObject Figure(string name, float x, float y, string cast, string motion, float size, bool loop = true) =>
        Make(name, Widget<Widget>(Centre, x, y, 0, 0),
        Make("Figure", Scaled(Skeleton.Unit * Tall * size / 1.8f), With<Skeleton>(s => (s.Data, s.StartAnimation, s.StartLoop, s.FlipX) = (new(cast), motion,
            loop, loop))));
}
