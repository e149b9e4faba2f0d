/*
 * Builds two workshop pages: Parts, where an item's sockets take parts, and Enhancing, where one
 * item is improved with others as material. Parts fills m.PageModification and uses Socket for the
 * card of one socket. Enhancing hangs everything below an Enhancement component, whose fields
 * Workbench and Result fill while they build. Templates are made before the trees that hold them.
 */
using Halvemont.MobileGameBrivor.MaintitleUI;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>Where things are built into items, and where items make each other better.</summary>
static class FactoryPages
{
    /// <summary>
    /// Size of one socket card. The grid in Parts and the layout inside Socket both reckon with it,
    /// so the two stay in step.
    /// </summary>
    const float Wide = 420, High = 690;

    // Parts

    internal static SceneObject Parts(Manager m)
    {
        var page = m.PageModification;
        (page.AttributePrefab, page.MaterialPrefab) = (Stat(420, 50), TalentPage.Price(200, 66));
        // Socket stores the two templates passed here in the cell. That is why OptionPrefab and
        // MaterialPrefab can be taken from it without a null check when the page is put together.
        page.SocketPrefab = Socket(ItemCell(112), TalentPage.Price(130, 60));
        // The socket's own templates for offers and costs are added as children of the page too,
        // beside the socket template and not inside it. The grid starts only 100 wide, less than
        // one card, and has a Centred component with the same middle of (240, -75); move one and
        // the other must follow.
        return Ui.Page("Parts", "green", null,
            Ui.Panel("Item", new(LowerLeft, 50, 34, 480, 900), "", "teal",
                Ui.View("Frame", new(Upper, 0, -30, 200, 200), Ui.View("Icon", Spot.Inside(18)).As(out page.Icon)).As(out page.RareFrame),
                Ui.Text("Name", new(Upper, 0, -236, 430, 62), "", 38).As(out page.Name),
                Ui.Column("Stats", new(Upper, 0, -306, 420, 530), 7).As(out page.AttributeGroup)),
            Ui.Text("No sockets", new(Centre, 240, -40, 900, 200), "這件東西沒地方裝零件。\n好東西才有。", 46, Colour.White, style: "outline").As(out page.NoSockets),
            Ui.Cells("Sockets", new(Centre, 240, -75, 100, High), new(Wide, High), 20,
                With<Centred>(c => c.Middle = new(240, -75))).As(out page.SocketGtroup),
            Ui.Line("Materials", new(LowerRight, -50, 34, 1300, 66), 16).As(out page.MaterialGroup),
            page.AttributePrefab.Object, page.MaterialPrefab.Object, page.SocketPrefab.Object, page.SocketPrefab.OptionPrefab!.Object,
            page.SocketPrefab.MaterialPrefab!.Object).As(out page.Root);
    }

    /// <summary>
    /// A card has two halves with two faces each. Now and Choice share the upper half, Waiting and
    /// Foot the lower one, and all four are handed to the cell so that it can show the pair it
    /// needs. Now ends 690 - 20 - 320 = 350 above the bottom edge, which is where Waiting and Foot
    /// end: 16 + 334.
    /// </summary>
    static ModificationSocket Socket(CellSqureItem offer, KQMaintitleCell cost)
    {
        // Gives the three foot buttons one height and one base line, so only place and width
        // differ between them.
        static SceneObject Press(string name, float x, float width, string text, string tone) => Ui.Press(name, new(Lower, x, 20, width, 92), text, tone);
        // Offers holds 3 by 2 cells: 3 * 112 + 2 * 12 = 360 wide and 236 high. In the foot, Costs
        // covers the same strip as Free, from 150 to 210 below the top, so showing it means hiding
        // Free. Upgrade reaches from -27 to 183 and Reset from -186 to -46, so these two fit side
        // by side, while Install, from -150 to 150, lies over both and needs the row for itself.
        var cell = Pattern<ModificationSocket>("Socket", Wide, High, "card", c =>
        [
            Ui.View("Chosen", Spot.Whole, "card yellow").As(out c.Image),
            Ui.Space("Now", new(Upper, 0, -20, Wide - 30, 320),
                Ui.View("Column", new(Upper, 0, -8, 150, 150), Look("cell"),
                    Ui.Icon("Plus", new(Centre, 0, 3, 70, 70), "plus"),
                    Ui.View("Icon", Spot.Inside(8)).As(out c.CurrentIcon)).As(out c.CurrentIconColumn),
                Ui.Text("Name", new(Upper, 0, -170, Wide - 40, 54), "", 36).As(out c.CurrentName),
                Ui.Text("Text", new(Upper, 0, -228, Wide - 60, 92), "", 28, Ui.Bark).As(out c.CurrentDescription)).As(out c.HeadCurrent),
            Ui.Space("Choice", new(Upper, 0, -10, Wide - 20, 320),
                Ui.Text("Title", new(Upper, 0, -1, Wide - 40, 50), "選一個零件", 34),
                Ui.Cells("Offers", new(Upper, 0, -78, 3 * 112 + 2 * 12, 2 * 112 + 12), new(112), 12).As(out c.OptionGroup)).As(out c.HeadOptions),
            Ui.Space("Waiting", new(Lower, 0, 16, Wide - 32, 334),
                Ui.Icon("Hand", new(Centre, 0, 38, 150, 150), "hammer"),
                Ui.Text("Text", new(Centre, 0, -92, Wide - 60, 60), "點一下來改裝", 32, Ui.Bark)).As(out c.Waiting),
            Ui.View("Foot", new(Lower, 0, 16, Wide - 32, 334), "soft",
                Ui.Text("Title", new(Upper, 0, -8, Wide - 60, 48), "", 32, Ui.Moss).As(out c.UpdateTitle),
                Ui.Space("Next", new(Upper, 0, -56, Wide - 60, 154),
                    Ui.Text("Text", new(Upper, 0, 0, Wide - 60, 90), "", 27).As(out c.UpdateDescription),
                    Ui.Text("Free", new(Lower, 0, 0, 276, 60), "免費", 32, Ui.Moss)).As(out c.NextLevel),
                Ui.Line("Costs", new(Upper, 0, -150, 276, 60), 16, Hidden).As(out c.MaterialGroup),      // nobody pays it
                Press("Install", 0, 300, "", "green strong").As(out c.Install).Words(out c.InstallText),
                Press("Upgrade", 78, 210, "<icon=up> 升級", "green strong").As(out c.Upgrade),
                Press("Reset", -116, 140, "拆除", "red").As(out c.Reset)).As(out c.Footer),
        ]);
        (cell.OptionPrefab, cell.OptionFrame, cell.MaterialPrefab) = (offer, Look("cell 2"), cost);
        // Returned only after offer, frame and cost are set, since Parts reads two of them at
        // once.
        return cell;
    }

    // Making one better at the cost of others

    [Kept("data")] static readonly AnimatorClips crafting = new AnimatorClips("crafting")
        .State("CraftinAnimation", .8f, s => s.Fade("", 0, 1, 0, .1f).Scale("", .4f, 1.5f, ease: Ease.Out).Turn("", 0, 90).Fade("", 1, 0, .5f, .8f));

    internal static SceneObject Enhancing(Manager m)
    {
        // The workbench and the dialogue are built inside the component's own callback, because
        // both write into e. Outside it, the component is reached through factory.
        var all = Ui.Space("Enhancing", Spot.Whole, With<Enhancement>(e =>
        [
            Workbench(e),
            Ui.Dialogue("Talking", "dim", "teal").As(out e.PortraitManager).As(out e.Talking),
        ])).As(out Enhancement factory);
        // Talking is filled by the callback above, so it is there only once Ui.Space has returned.
        factory.Talking!.OnEscape = true;
        return all;
    }

    /// <summary>
    /// Lays out the target on the left, the materials on the right and the craft button below them.
    /// Empty places and filled views overlap on purpose: EmptyPlace lies over the detail view, and
    /// MaterialEmpty and MaterialNotAvailible over the grid, so whoever drives e must show the one
    /// that fits.
    /// </summary>
    static SceneObject Workbench(Enhancement e)
    {
        // The size must match the 130 of the material grid below, and the template must exist
        // before it is added to the page.
        e.MaterialPrefab = ItemCell(130);
        // The way back reads e.Root when it is pressed, not now; at this point the field is still
        // unset, as As fills it at the very end. The grid shows 5 by 3 cells: 5 * 130 + 4 * 16 +
        // 28 = 742 wide and 450 high, the 28 being room around them.
        var page = Ui.Page("Factory", "green",
            Ui.Head("強化工廠", "hammer", () => e.Root!.SetActive(false),
                Ui.Press("Explain", new(UpperRight, -50, -14, 210, 84), "<icon=question> 說明", "teal").As(out e.Instruction),
                Ui.Press("Retry", new(UpperRight, -280, -14, 250, 84), "能重來嗎？", "teal").As(out e.ButtonRetryInstruction),
                Purses.LuckAndGems(-560)),
            Ui.Panel("Target", new(LowerLeft, 50, 34, 800, 870), "要強化的道具", "teal",
                DetailView.Build("Detail", new(Upper, 0, -40, 740, 660)).As(out e.InventoryDetail),
                Ui.View("Place", new(Centre, 0, 60, 260, 260), Look("cell"), Ui.Icon("Plus", new(Centre, 0, 5, 120, 120), "plus")).As(out e.EmptyPlace),
                Ui.Press("Choose", new(Lower, 0, 34, 430, 116), "<icon=bag> 選擇道具", "teal").As(out e.TapMod)),
            Ui.Panel("Materials", new(LowerRight, -50, 200, 960, 704), "素材", "orange",
                Ui.Grid("Chosen", new(Upper, 0, -44, 5 * 130 + 4 * 16 + 28, 3 * 130 + 2 * 16 + 28), 130, 16).Rows(out e.MaterialsGroup),
                Ui.Text("Told", new(Centre, 0, 40, 840, 400), "", 38, Ui.Bark).As(out e.MaterialEmpty),
                Ui.Text("None", new(Centre, 0, 40, 840, 120), "你沒有能用的素材。\n素材必須有相同的改裝。", 40, Ui.Bark).As(out e.MaterialNotAvailible),
                Ui.Press("Choose materials", new(Lower, 0, 34, 430, 116), "<icon=plus> 選擇素材", "orange").As(out e.TapMaterial)),
            Ui.Press("Craft", new(LowerRight, -50, 34, 960, 140), "<icon=hammer> 開始強化（人品 1 點）", "green strong").As(out e.TapConfirm),
            e.MaterialPrefab.Object,
            Ui.View("Flash", new(Centre, 0, 40, 1200, 1200), Look("rays yellow"),
                With<WidgetGroup>(), With<Animator>(a => a.Clips = crafting), Hidden).As(out e.CraftingAnimation),
            Result(e)).As(out e.Root).As(out FocusArea keys);
        keys.First = e.TapMod;
        // The workbench starts switched off, and with it the flash and the result, which are its
        // children. The dialogue is a sibling and is not touched by this.
        page.SetActive(false);
        return page;
    }

    /// <summary>What came of it.</summary>
    static SceneObject Result(Enhancement e) =>
        Ui.Picture("Done", Spot.Whole, "dim", With<WidgetGroup>(), With<Animator>(a => a.Clips = Motions.Popup), Hidden,
            Ui.Picture("Card", new(Centre, 0, 0, 900, 960), "panel yellow",
                DetailView.Build("Result", new(Upper, 0, -30, 820, 750)).As(out e.InventoryDetailResult),
                Ui.Press("Again", new(LowerLeft, 40, 34, 380, 120), "<icon=coin> 1 再試一次", "violet").As(out e.TapeCraftAgain),
                Ui.Press("Take", new(LowerRight, -40, 34, 380, 120), "<icon=check> 滿意", "green strong").As(out e.ButtonSaticified)),
            With<FocusArea>(f => f.First = e.ButtonSaticified))    // the other one costs a gem
            .As(out e.InventoryDetailGroup);
}
