using Theatre.Figures;

namespace Content.Widgets;

/// <summary>Who speaks in dialogues, "Portraits/UI_Dialog_{name}": a figure of the cast to the waist, its feet out of sight below the place that it is put in.</summary>
static class DialoguePortraits
{
    const string Folder = "Portraits/UI_Dialog_";
    const float Tall = 1150;                                        // canvas units that everybody fills: whoever is taller is shown smaller, so that his face is in the picture too
    const float Waist = 560;                                        // of them below the portrait's place

    /// <summary>Names as the story writes them. Others are looked for in the cast.</summary>
    [Kept("data")] static readonly Dictionary<string, string> roles = new(StringComparer.OrdinalIgnoreCase)
    {
        ["警長"] = "storySherif", ["Sherif"] = "storySherif", ["警長 （會員）"] = "storySherifMember", ["警長 （沒帽子）"] = "storySherifHatless",
        ["警察"] = "PoliceDidaDaZez_pistol", ["警察路人"] = "PoliceDidaDaZez_baton",
        ["壯警察"] = "PoliceBadass_melee",
        ["警察菜鳥"] = "DorkyPolice_Nazi", ["菜鳥警察"] = "DorkyPolice_Nazi", ["Dorky"] = "DorkyPolice_Nazi", ["Vadiz"] = "boss_Vadiz",
        ["Vadiz （通訊）"] = "boss_Vadiz", ["Zorori"] = "boss_Zorori", ["Ziroruz"] = "boss_Ziroruz", ["粉紅毛先生"] = "boss_MrDivuv",
    };

    internal static Func<SceneObject>? Builder(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.OrdinalIgnoreCase)) return null;
        var name = path[Folder.Length..];
        return Cast.Main.Role(roles.GetValueOrDefault(name, name)) is { } role ? () => Portrait(role) : null;
    }

    static SceneObject Portrait(Role role)
    {
        var size = Tall / role.Height;
        return Make($"UI_Dialog_{role.Id}",
            Make("Figure", At(0, -Waist, 0), Scaled(Skeleton.Unit * size), With<Skeleton>(s => s.Data = new(role.Id))));
    }
}
