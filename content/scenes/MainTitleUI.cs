using Content.Templates.Ui;
using Content.Title;
using Engine;
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.UI;
using static Content.Vocabulary;

namespace Content.Scenes;

/// <summary>Between the battles: the map, and all pages that lie over it.</summary>
static class MainTitleUI
{
    public static void Build()
    {
        var signUp = Ui.Popup("Sign up", 900, 420, "註冊帳號", "選一個響亮的名字吧。", "teal");
        signUp.SetActive(false);
        Thing("Sign up linker", With<SignUpPageLinker>(l => l.Root = signUp));

        Thing("Title", With<AudioSource>(a => (a.Clip, a.Loop, a.SpatialBlend) = (Resources.Load<AudioClip>("BGM/brivor_2"), true, 0)), With<Manager>(m =>
        {
            m.BGM = m.Object.Get<AudioSource>();
            m.RareFrames = [.. Enumerable.Range(0, 6).Select(rarity => TitleParts.Look($"cell {rarity}"))];
            (m.MaterialCash, m.MaterialIron, m.MaterialBomb, m.MaterialMilk, m.MaterialSuger, m.MaterialRadiation) =
                (Sign("cash"), Sign("iron"), Sign("bomb"), Sign("milk"), Sign("sugar"), Sign("radiation"));
            Ui.Screen("Screen", 0, [.. TitlePages.All.Select(build => (Trait)build(m)), signUp]);
        }));
    }

    static Sprite? Sign(string name) => Resources.Load<Sprite>("Sign/" + name);
}
