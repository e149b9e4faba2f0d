using KQDummy;

namespace Content.Templates;

/// <summary>What the hub needs wherever the player is: the cover over everything, and the profile that developers play with.</summary>
static class SystemParts
{
    /// <summary>
    /// The sorting order of the cover's screen; a screen with a higher one would show above it.
    /// </summary>
    const int OverEverything = 1000;

    /// <summary>
    /// Both fades switch the sheet on first, since it is made hidden and a fade alone would show
    /// nothing. The fade-out switches it off again at .4 s, just as the state ends.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips curtain = new AnimatorClips("curtain")
        .State("loadingClear", .02f, s => s.Switch("Sheet", 0, false))
        .State("loadingFadeIn", .35f, s => s.Switch("Sheet", 0, true).Fade("Sheet", 0, 1).Pop("Sheet/Text", .1f))
        .State("loadingFadeOut", .4f, s => s.Switch("Sheet", 0, true).Fade("Sheet", 1, 0).Switch("Sheet", .4f, false));

    /// <summary>Drops in from above, and is gone when the hub takes it away.</summary>
    [Kept("data")] static readonly AnimatorClips banner = new AnimatorClips("banner").State("Restart", .45f, s => s.Slide("Ribbon", 0, 260));

    /// <summary>
    /// The empty path fades the whole group, dimmed ground included, within the first .15 s, while
    /// the card goes on popping until .35 s.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips box = new AnimatorClips("box").State("open", .35f, s => s.Fade("", 0, 1, 0, .15f).Pop("Card"));

    /// <summary>
    /// A full turn in 2.4 s, 150 degrees a second. It ends where it began and runs at an even pace,
    /// so the loop shows no jerk.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips working = new AnimatorClips("working")
        .State("turn", 2.4f, s => s.Turn("Gear", 0, -360, ease: Ease.Even), loop: true);

    /// <summary>"System/CanvasLoading".</summary>
    public static SceneObject Cover()
    {
        // The lambda both wires the component and returns its children. Curtain and Sheet are each
        // hidden: the clips switch only the sheet, so the curtain must be made active before they
        // can be seen.
        var cover = Ui.Screen("Cover", OverEverything, With<KQCoverUi>(c =>
        [
            Make("Curtain", Filling<Widget>(), With<Animator>(a => a.Clips = curtain), Hidden,
                Make("Sheet", Filling<LoadingSheet>(0, i => i.Style = "backdrop night"), With<WidgetGroup>(), Hidden,
                    Ui.Text("Text", new(Centre, 0, 0, 1200, 200), "下一頁…", 110, Ui.Yellow, style: "shout red"))).As(out c.loading),
            Question(c),
            Make("Pop", Filling<Widget>(), With<Animator>(a => a.Clips = banner),
                Ui.View("Ribbon", new(Upper, 0, -136, 1240, 104), "banner teal",
                    Ui.Text("Text", new(Centre, 0, 6, 900, 84), "", 42, Colour.White).As(out c.pop.text))).As(out c.pop.group).As(out c.pop.Animator),
            Make("Trial", Widget<Label>(LowerLeft, 18, 14, 190, 46, l => (l.Text, l.FontSize, l.Style) = ("開發模式", 24, "pill violet")), Hidden)
                .As(out c.trialMode),
        ]));
        // The counter is added switched off and handed to the activator as its one behaviour.
        // Builds without debug keys get neither of the two.
        if (BuildSettings.Present.HasDebugKeys)
            cover.Add<MivolDebugActivator>(it => it.behaviours = [cover.Add<MivolDebugShowFps>(fps => fps.Enabled = false)]);
        // Comes last, when the tree is whole and the two buttons of the question card are in it.
        ClickSounds.GiveTo(cover);
        return cover;
    }

    /// <summary>A card that waits for an answer, or only for what is being done.</summary>
    static SceneObject Question(KQCoverUi c) =>
        Make("Fill", Filling<Image>(0, i => i.Style = "dim"), With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = box),
            Ui.Picture("Card", new(Centre, 0, 20, 1000, 360), "panel orange",
                Ui.Text("Text", new(Centre, 0, 34, 880, 230), "", 48).As(out c.fill.text),
                Ui.Space("Busy", new(Lower, 0, 44, 84, 84), With<Animator>(a => a.Clips = working), Ui.Icon("Gear", Spot.Sized(84, 84), "gear")).As(out c.busy),
                Ui.Space("Commands", new(Lower, 0, -40, 100, 108), With<WidgetGroup>(),
                    With<Layout>(l => (l.Kind, l.Spacing, l.Fits) = (LayoutKind.Horizontal, new(36), true)),
                    Ui.Press("Dismiss", Spot.Sized(290, 108), "取消", "violet", fields: b => b.OnEscape = true).As(out c.NegativeButton),
                    Ui.Press("Confirm", Spot.Sized(330, 108), "確定", "green strong").As(out c.PostiveButton)).As(out c.fill.Commands)))
            .As(out c.fill.group).As(out c.fill.Animator);

    /// <summary>Stands for a unit in the games of the other players.</summary>
    public static SceneObject SharedUnit() => Make("KQNetworkView", With<NetworkView>(), With<KQRelay.View>());

    /// <summary>"System/BackendDummy": a hero in the middle of his career, with something for each slot, so that every battle can be tried at once.</summary>
    public static SceneObject Development() => Make("BackendDummy", With<KQBackendDummy>(d =>
    {
        // PlayTimeInMinutes, gems and money are plain starting values; change them here to try
        // another stage of the game.
        d.Userdata = new KQBackendDataUserMe
        {
            Username = "開發者", onlineUnlocked = true, PlayTimeInMinutes = 200, Difficulty = 0, DifficultyAvailable = 2, gems = 50, money = 20000,
        };
        d.heroData = new KQBackendDataHero { Name = KQMHero.Name.Rizade, Level = 20, CompaignProgress = 12 };
        // The ids are listed in slot order, Pepper0 to Pepper3, and each becomes an ability of
        // level 1.
        d.Abilities = [.. new[] { KQMAbility.Ids.Pepper0Recover, KQMAbility.Ids.Pepper1GunDamage, KQMAbility.Ids.Pepper2Dash,
            KQMAbility.Ids.Pepper3FatalStrike }
            .Select(id => new KQBackendDataAbility { Id = id, Level = 1 })];
        // The rifle carries one attribute, 10 percent more gun damage; the melee weapon below gets
        // the same for its own kind.
        d.WeaponMajor = Item(ItemId.weapon_Rifle_M16_3, (KQMAttribute.Group.increase_gun_damage_percent, 10));
        d.WeaponMinor = Item(ItemId.icon_Weapon_PepperEX_NormalMelee_3, (KQMAttribute.Group.increase_melee_damage_percent, 10));
        // Without further arguments Item gives an empty list of attributes, not null.
        d.SubWeaponMajor = Item(ItemId.icon_Grenade_GrenadeBasic_3);
        d.SubWeaponMinor = Item(ItemId.icon_Food_SpicyHotdog_3);
        (d.Armor, d.Pants, d.Shoes) = (Item(ItemId.standard_armor), Item(ItemId.standard_pants), Item(ItemId.standard_shoes));
        (d.Gloves, d.Belt, d.AssaultKit) = (Item(ItemId.standard_gloves), Item(ItemId.standard_belt), Item(ItemId.standard_assaultkit));
        // Taken from the enum itself, so an achievement that is added later is held here without a
        // change.
        d.Achievement = [.. Enum.GetValues<KQBackend.Achievement>()];          // no lesson interrupts a trial
        d.Relationships = [Friend("櫻桃帽", KQMHero.Name.Vizoro, 18, 240), Friend("假音王", KQMHero.Name.Videro, 25, 410)];
    }));

    /// <summary>
    /// The span is copied to an array first, because LINQ can't run over a span.
    /// </summary>
    static KQBackendDummy.Item Item(ItemId id, params ReadOnlySpan<(KQMAttribute.Group Group, float Value)> attributes) => new()
    {
        StandardItem = id,
        Attributes = [.. attributes.ToArray().Select(a => new KQBackendDataItem.Attribute(a.Group, a.Value))],
    };

    /// <summary>
    /// Name and level are each used twice, for the user and for his hero, so the two agree: a
    /// friend of level 18 brings a hero of level 18.
    /// </summary>
    static KQBackendDataRelationship Friend(string name, KQMHero.Name hero, uint level, int record) => new()
    {
        user = new() { Username = name, level = level, DPSRecord = record, Hero = new() { Name = hero, Level = level, Username = name } },
        retinueAvailable = true, keep = true, description = "開發用的朋友",
    };
}
