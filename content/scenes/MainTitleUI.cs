/*
 * Builds the camera and the title object, whose Manager gets its music, frames and signs before
 * the pages are built from it. The pages are hidden only after the whole screen stands.
 */
using Content.Title;

namespace Content.Scenes;

/// <summary>Between the battles: the map, and all pages that lie over it.</summary>
static class MainTitleUI
{
    public static void Build()
    {
        Make("Camera", StreetParts.Sees, With<AudioListener>());
        Make("Title", With<AudioSource>(a => (a.Clip, a.Loop, a.SpatialBlend) = (Resources.Load<AudioClip>("BGM/title"), true, 0)), With<Manager>(m =>
        {
            m.BGM = m.Object.Get<AudioSource>();
            // The position is the rarity, 0 to 5: RareFrames[3] is the look "cell 3".
            m.RareFrames = [.. Enumerable.Range(0, 6).Select(rarity => TitleParts.Look($"cell {rarity}"))];
            (m.MaterialCash, m.MaterialIron, m.MaterialBomb, m.MaterialMilk, m.MaterialSuger, m.MaterialRadiation) =
                (Ui.Sign("cash"), Ui.Sign("iron"), Ui.Sign("bomb"), Ui.Sign("milk"), Ui.Sign("sugar"), Ui.Sign("radiation"));
            ClickSounds.GiveTo(Ui.Screen("Screen", 0, [.. TitlePages.All.Select(build => (Trait)build(m))]));
            foreach (var page in m.GetPages) page.Root?.SetActive(false);                   // what nobody sees yet needs no pictures
        }));
    }
}
