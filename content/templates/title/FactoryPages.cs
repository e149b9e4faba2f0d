using Halvemont.MobileGameBrivor.MaintitleUI;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>Where things are built into items, and where items make each other better.</summary>
static class FactoryPages
{
    const float Wide = 420, High = 690;

    // Parts

    internal static SceneObject Parts(Manager m)
    {
        var page = m.PageModification;
        var (stat, price) = (Stat(420, 50), TalentPage.Price(200, 66));
        var (offer, cost) = (ItemCell(112), TalentPage.Price(130, 60));
        var socket = Socket(offer, cost);
        var stats = Ui.Column("Stats", new(Upper, 0, -306, 420, 530), 7);
        var sockets = Ui.Cells("Sockets", new(Centre, 240, -75, 100, High), new(Wide, High), 20);
        sockets.Add<Centred>(c => (c.Cells, c.Middle) = (sockets.Part<Layout>(), new(240, -75)));
        var materials = Ui.Line("Materials", new(LowerRight, -50, 34, 1300, 66), 16);
        var item = Ui.Panel("Item", new(LowerLeft, 50, 34, 480, 900), "", "teal",
            Ui.View("Frame", new(Upper, 0, -30, 200, 200), Ui.View("Icon", Spot.Inside(18))),
            Ui.Text("Name", new(Upper, 0, -236, 430, 62), "", 38), stats);
        var none = Ui.Text("No sockets", new(Centre, 240, -40, 900, 200), "這件東西沒地方裝零件。\n好東西才有。", 46, Colour.White, style: "outline");
        var all = Ui.Page("Parts", "green", null, item, none, sockets, materials, stat.Object, price.Object, socket.Object, offer.Object, cost.Object);
        (page.NoSockets, page.Root, page.Icon, page.RareFrame) = (none, all, item.Part<Image>("Frame/Icon"), item.Part<Image>("Frame"));
        page.Name = item.Part<Label>("Name");
        (page.AttributeGroup, page.AttributePrefab, page.SocketGtroup, page.SocketPrefab) = (stats.Transform, stat, sockets.Transform, socket);
        (page.MaterialGroup, page.MaterialPrefab) = (materials.Transform, price);
        return all;
    }

    static ModificationSocket Socket(CellSqureItem offer, KQMaintitleCell cost)
    {
        var offers = Ui.Cells("Offers", new(Upper, 0, -70, 3 * 112 + 2 * 12, 2 * 112 + 12), new(112), 12);
        var costs = Ui.Line("Costs", new(Upper, 0, -150, 276, 60), 16);
        costs.SetActive(false);                                     // nobody pays it
        SceneObject Press(string name, float x, float width, string text, string tone) => Ui.Press(name, new(Lower, x, 20, width, 92), text, tone);
        var cell = Pattern("Socket", Wide, High, "card",
            Ui.View("Chosen", Spot.Whole, "card yellow"),
            Ui.Space("Now", new(Upper, 0, -20, Wide - 30, 320),
                Ui.View("Column", new(Upper, 0, -8, 150, 150), Look("cell"),
                    Ui.Icon("Plus", new(Centre, 0, 3, 70, 70), "plus"),
                    Ui.View("Icon", Spot.Inside(8))),
                Ui.Text("Name", new(Upper, 0, -170, Wide - 40, 54), "", 36),
                Ui.Text("Text", new(Upper, 0, -228, Wide - 60, 92), "", 28, Ui.Bark)),
            Ui.Space("Choice", new(Upper, 0, -10, Wide - 20, 320), Ui.Text("Title", new(Upper, 0, -8, Wide - 40, 50), "選一個零件", 34), offers),
            Ui.Space("Waiting", new(Lower, 0, 16, Wide - 32, 334),
                Ui.Icon("Hand", new(Centre, 0, 38, 150, 150), "hammer"),
                Ui.Text("Text", new(Centre, 0, -92, Wide - 60, 60), "點一下來改裝", 32, Ui.Bark)),
            Ui.View("Foot", new(Lower, 0, 16, Wide - 32, 334), "soft",
                Ui.Text("Title", new(Upper, 0, -8, Wide - 60, 48), "", 32, Ui.Moss),
                Ui.Space("Next", new(Upper, 0, -56, Wide - 60, 154),
                    Ui.Text("Text", new(Upper, 0, 0, Wide - 60, 90), "", 27),
                    Ui.Text("Free", new(Lower, 0, 0, 276, 60), "免費", 32, Ui.Moss)),
                costs,
                Press("Install", 0, 300, "<icon=plus> 安裝", "green strong"),
                Press("Upgrade", 78, 210, "<icon=up> 升級", "green strong"),
                Press("Reset", -116, 140, "拆除", "red")));
        cell.Add<ModificationSocket>(c =>
        {
            SceneObject At(string path) => cell.At(path);
            (c.Button, c.Image) = (cell.Part<Button>(), cell.Part<Image>("Chosen"));
            (c.Waiting, c.HeadCurrent, c.HeadOptions, c.CurrentIconColumn, c.Footer) = (At("Waiting"), At("Now"), At("Choice"), At("Now/Column"), At("Foot"));
            c.NextLevel = At("Foot/Next");
            (c.CurrentIcon, c.CurrentName) = (cell.Part<Image>("Now/Column/Icon"), cell.Part<Label>("Now/Name"));
            c.CurrentDescription = cell.Part<Label>("Now/Text");
            (c.UpdateTitle, c.UpdateDescription) = (cell.Part<Label>("Foot/Title"), cell.Part<Label>("Foot/Next/Text"));
            (c.OptionGroup, c.OptionPrefab, c.OptionFrame, c.MaterialGroup) = (offers.Transform, offer, Look("cell 2"), costs.Transform);
            c.MaterialPrefab = cost;
            (c.Install, c.Upgrade, c.Reset) = (cell.Part<Button>("Foot/Install"), cell.Part<Button>("Foot/Upgrade"), cell.Part<Button>("Foot/Reset"));
        });
        return cell.Part<ModificationSocket>();
    }

    // Making one better at the cost of others

    [Kept("data")] static readonly AnimatorClips crafting = new AnimatorClips("crafting")
        .State("CraftinAnimation", .8f, s => s.Fade("", 0, 1, 0, .1f).Scale("", .4f, 1.5f, ease: Ease.Out).Turn("", 0, 90).Fade("", 1, 0, .5f, .8f));

    internal static SceneObject Enhancing(Manager m)
    {
        var all = Ui.Space("Enhancing", Spot.Whole);
        all.Add<Enhancement>(e =>
        {
            var material = ItemCell(130);
            var view = DetailView.Build("Detail", new(Upper, 0, -40, 740, 660));
            var grid = Ui.Cells("Chosen", new(Upper, 0, -50, 5 * 130 + 4 * 16, 3 * 130 + 2 * 16), new(130), 16);
            var result = DetailView.Build("Result", new(Upper, 0, -30, 820, 640));
            var talk = Ui.Talk("Talk", "", "", "teal");
            talk.SetActive(false);
            KQBattleUIDialoguePortrait? box = null;
            var talking = Thing("Talking",
                Filling<Button>(0, b => { (b.Style, b.OnEscape) = ("dim", true); b.Clicked.Wire(() => box!.Next()); }), Hidden,
                talk);
            talk.Part<Button>("Paper").Clicked.Wire(() => box!.Next());
            box = talking.Add<KQBattleUIDialoguePortrait>(d =>
            {
                d.HearsKeys = true;
                (d.left.group, d.left.background, d.left.portrait) = (talk, talk.At("Paper"), talk.Transform.Child("Portrait"));
                (d.left.text, d.left.name) = (talk.Part<Label>("Paper/Text"), talk.Part<Label>("Paper/Name"));
            });
            var done = Ui.Picture("Done", Spot.Whole, "dim", With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = Motions.Popup), Hidden,
                Ui.Picture("Card", new(Centre, 0, 0, 900, 850), "panel yellow", result,
                    Ui.Press("Again", new(LowerLeft, 40, 34, 380, 120), "<icon=gem> 1 再試一次", "violet"),
                    Ui.Press("Take", new(LowerRight, -40, 34, 380, 120), "<icon=check> 滿意", "green strong")));
            var flash = Ui.View("Flash", new(Centre, 0, 40, 1200, 1200), Look("rays yellow"),
                With<WidgetGroup>(), With<Animator>(a => a.Clips = crafting), Hidden);
            var page = Ui.Page("Factory", "green",
                Ui.Head("強化工廠", "hammer", () => e.Root!.SetActive(false),
                    Ui.Press("Explain", new(UpperRight, -50, -14, 210, 84), "<icon=question> 說明", "teal"),
                    Ui.Press("Retry", new(UpperRight, -280, -14, 250, 84), "能重來嗎？", "teal")),
                Ui.Panel("Target", new(LowerLeft, 50, 34, 800, 870), "要強化的道具", "teal", view,
                    Ui.Press("Choose", new(Lower, 0, 34, 430, 116), "<icon=bag> 選擇道具", "teal")),
                Ui.Panel("Materials", new(LowerRight, -50, 200, 960, 704), "素材", "orange", grid,
                    Ui.Text("Told", new(Centre, 0, 40, 840, 400), "", 38, Ui.Bark),
                    Ui.Text("None", new(Centre, 0, 40, 840, 120), "你沒有能用的素材。\n素材必須有相同的改裝。", 40, Ui.Bark),
                    Ui.Press("Choose materials", new(Lower, 0, 34, 430, 116), "<icon=plus> 選擇素材", "orange")),
                Ui.Press("Craft", new(LowerRight, -50, 34, 960, 140), "<icon=hammer> 開始強化（人品 1 點）", "green strong"),
                material.Object,
                flash, done);
            page.SetActive(false);
            all.Put(page, talking);

            (e.Root, e.InventoryDetail, e.InventoryDetailResult) = (page, view.Part<InventoryDetail>(), result.Part<InventoryDetail>());
            e.InventoryDetailGroup = done;
            (e.MaterialsGroup, e.MaterialPrefab, e.CraftingAnimation, e.PortraitManager) = (grid.Transform, material, flash.Part<Animator>(), box);
            e.Talking = talking.Part<Button>();
            (e.MaterialEmpty, e.MaterialNotAvailible) = (page.Part<Label>("Body/Materials/Told"), page.At("Body/Materials/None"));
            (e.TapMod, e.TapMaterial) = (page.Part<Button>("Body/Target/Choose"), page.Part<Button>("Body/Materials/Choose materials"));
            e.TapConfirm = page.Part<Button>("Body/Craft");
            page.Part<FocusArea>().First = e.TapMod;
            (e.TapeCraftAgain, e.ButtonSaticified) = (done.Part<Button>("Card/Again"), done.Part<Button>("Card/Take"));
            (e.Instruction, e.ButtonRetryInstruction) = (page.Part<Button>("Head/Explain"), page.Part<Button>("Head/Retry"));
        });
        return all;
    }
}
