using Content.Templates.Ui;
using Content.Title.First;
using Engine;
using static Content.Vocabulary;

namespace Content.Scenes;

/// <summary>The first title, with a strip at its foot that opens each of its screens, also those to which no way leads any more.</summary>
static class FirstTitleScene
{
    const float Wide = 122;

    public static void Build()
    {
        var hub = Brivor.Instance;
        _ = hub.Backend;                                            // brings the development profile
        KQMaintitleManager.backFromBattle = false;
        hub.LuckCounterStartTime = Clock.Now;
        hub.SaveLuckTime();
        hub.Inbox.Clear();
        if (hub.TeammatesButMe.Count == 0) hub.TeammatesButMe.AddRange(new KQMTeammate(), new KQMTeammate());
        Thing("Camera", With<Camera>(), With<AudioListener>());
        Thing("First title", With<KQMaintitleManager>(m =>
        {
            var (root, screens) = FirstScreens.Build(m);
            var strip = Thing("Strip", Widget<Image>(Lower, 0, 0, 1920, 66, i => i.Style = "flat night"), With<Layout>(l => (l.Kind, l.Spacing, l.Padding) = (LayoutKind.Horizontal, new(5), 4)));
            foreach (var (name, open) in screens) Ui.Press($"Open {name}", Spot.Sized(Wide, 58), name, "steel", open).Transform.SetParent(strip.Transform, keepWorldPose: false);
            ClickSounds.GiveTo(Ui.Screen("Screen", 0, root, strip));
        }));
    }
}
