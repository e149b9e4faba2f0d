using Content.Title.First;

namespace Content.Scenes.Trials;

/// <summary>The first title, with a strip at its foot that opens each of its screens, also those to which no way leads any more.</summary>
static class FirstTitleScene
{
    const float Wide = 108, Badge = 180;                            // the sign of the develop mode stands at the left

    /// <summary>The player lives here: from a battle, too, he comes home to it.</summary>
    [WorldState] public static bool Home;

    public static void Build()
    {
        if (!Home) MoveIn(Brivor.Instance);
        Home = true;
        Make("Camera", StreetParts.Sees, With<AudioListener>());
        Make("First title", With<KQMaintitleManager>(m =>
        {
            var (root, screens) = FirstScreens.Build(m);
            var strip = Make("Strip", Widget<Image>(LowerRight, 0, 0, 1920 - Badge, 66, i => i.Style = "flat night"),
                With<Layout>(l => (l.Kind, l.Spacing, l.Padding) = (LayoutKind.Horizontal, new(5), 4)));
            foreach (var (name, open) in screens) Ui.Press($"Open {name}", Spot.Sized(Wide, 58), name, "steel", open)
                .Transform.SetParent(strip.Transform, keepWorldPose: false);
            ClickSounds.GiveTo(Ui.Screen("Screen", 0, root, strip));
        }));
    }

    static void MoveIn(Brivor hub)
    {
        _ = hub.Backend;                                            // brings the development profile
        // Once is enough: the hero whom the player chooses goes into battle as he has dressed him.
        hub.GetResourceCache<KQDummy.KQBackendDummy>("System/BackendDummy")?.ApplyWhenBattleStart = false;
        KQMaintitleManager.backFromBattle = false;
        hub.LuckCounterStartTime = Clock.Now;
        hub.SaveLuckTime();
        hub.Inbox.Clear();
        if (hub.BattleResult.loots is not { Length: > 0 })
        {
            hub.BattleResult = new()
            {
                stars = new(0, 2), levelHero = new(4, 5), levelUser = new(12, 13), money = new(1200, 9840), gems = new(50, 75),
                loots = [new(ItemId.weapon_Rifle_M16_3), new(ItemId.standard_armor), new(ItemId.icon_Food_SpicyHotdog_3)],
            };
            hub.UserData.Inventory.AddRange(hub.BattleResult.loots);
        }
        if (hub.TeammatesButMe.Count == 0) hub.TeammatesButMe.AddRange(new KQMTeammate(), new KQMTeammate());
    }
}
