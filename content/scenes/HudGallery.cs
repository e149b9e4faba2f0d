/*
 * Lays the controls of a battle over a street, filled with fixed examples, so that their look can
 * be judged without a fight. The blade is made ahead of the screen because its cooldown and time
 * are set on its children before it joins the rest.
 */
using Content.Templates.Ui;
using Engine;
using Engine.Streets;
using static Content.Vocabulary;

namespace Content.Scenes;

/// <summary>The pieces that lie over a battle, before a street.</summary>
static class HudGallery
{
    public static void Build()
    {
        StreetParts.Street(new StreetPlan("night", 5, 60));
        StreetParts.CameraAt(30);
        var blade = Hud.Round("Blade", new(LowerRight, -324, 230, 148, 148), "InventoryIcon/icon_Weapon_PepperEX_ClassicMelee", "violet");
        // Children are found by name, so these names must be the ones that Hud.Round gives.
        blade.Transform.Child("Cooldown")!.Object.Get<Image>()!.Fill = .38f;
        blade.Transform.Child("Time")!.Object.Get<Label>()!.Text = "3";
        // Offsets count from the anchor with y up: pieces at the right have a negative x, those at
        // the top a negative y. The quest's 12f matters, as 7 / 12 in whole numbers is 0.
        Ui.Screen("Hud", 0,
            Hud.HeroPlate("Hero", new(UpperLeft, 10, -16, 560, 190), "Rizade", "雷札德", 27),
            Hud.Quest("Quest", new(Upper, 0, -18, 560, 92), "擊倒 <color=yellow>12</color> 名殭屍", "7 / 12", 7 / 12f, 12),
            Ui.Press("Options", new(UpperRight, -30, -22, 96, 92), "<icon=pause>", "orange", () => Log.Info("options"), b => b.OnEscape = true),
            Hud.Stick("Stick", new(LowerLeft, 80, 80, 300, 300)),
            Hud.Round("Fire", new(LowerRight, -70, 72, 264, 264), "InventoryIcon/icon_Weapon_SMG_MP5A5", "red", "48 / 120"),
            Hud.Round("Rifle", new(LowerRight, -346, 46, 148, 148), "InventoryIcon/icon_Weapon_Rifle_M16", "orange", "96"),
            blade,
            Hud.Round("Grenade", new(LowerRight, -178, 356, 148, 148), "InventoryIcon/icon_Grenade_GrenadeBasic", "green", "×4"),
            Hud.Round("Food", new(LowerRight, -16, 378, 132, 132), "InventoryIcon/icon_Food_Donut", "teal", "×2"),
            Hud.GoOn("Go on", new(UpperRight, -36, -330, 390, 170), "前進"),
            Ui.Text("Combo", new(UpperLeft, 60, -230, 400, 90), "23 連擊", 62, Ui.Yellow, TextAnchor.MiddleLeft, "shout red"),
            Ui.Text("Hit", new(Centre, 0, 160, 600, 110), "爆擊 512！", 84, Ui.Yellow, style: "shout red"));
    }
}
