/*
 * Shows the current hero's talents by tier, lets the player take one in each and clear a tier
 * again for cash. refresh copies an icon for each talent; a click on an icon comes back to
 * showDetail, which remembers the talent and offers confirming, resetting or neither. apply and
 * resetTier write the tier through Set and then call _apply, which saves and raises onChange so
 * that the icons redraw. Tiers are addressed by unlock level, 5 to 30, so
 * AbilityTiers.LevelsPerTier has to agree with the cases in getTierWithUnlockLevel and Set.
 */
using Ids = KQMAbility.Ids;

/// <summary>The hero's talents: one in each of six tiers. Another choice costs cash.</summary>
public class KQMaintittleSkill : KQMaintitleBackend
{
    public const uint ResetPrice = 100;

    [SceneSet] public Image? _hero, _slelectedIcon;
    [SceneSet] public Sprite? _heroPepper, _heroCherry;
    [SceneSet] public Label? _nameAbility, _detail;
    [SceneSet] public KQMaintittleSkillAbility? _trait, _skill, _prefabAbiltiy;
    [SceneSet] public SceneObject?[] _tierGroups = [];
    [SceneSet] public Button? _buttonConfirm, _buttonRest;
    [SceneSet] public SceneObject? _groupConfirm, _groupReset, _groupDiactive;
    [SceneSet] public KQMaintitleTopbar? _topbar;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();
    [SceneSet] public Animator? _animatorSelected;

    /// <summary>
    /// The icons listen here; the empty delegate lets _apply raise it without a null check.
    /// </summary>
    public event Action<KQMaintittleSkill, IKQMAbility[]> onChange = delegate { };

    /// <summary>
    /// Set together with _data in showDetail: resetTier works on this level, apply on the talent.
    /// </summary>
    byte _levelSelected;
    IKQMAbility? _data;

    static IKQMHero? Hero => Hub.CurrentHero.GetModelData();

    protected override void OnCreated()
    {
        _trait?.Get<Button>()?.Clicked.Add(onSelectTrait);
        _skill?.Get<Button>()?.Clicked.Add(onSelectSkill);
    }

    protected override void OnEnabled()
    {
        _hero?.Sprite = Me.HeroMain == KQMHero.Name.Rizade ? _heroPepper : _heroCherry;
        _tutorial.check(KQBackend.Achievement.tutorialSkill);
        StartRoutine(refresh());
    }

    /// <summary>
    /// An iterator, so calling it builds nothing by itself; StartRoutine has to run it, and the
    /// icons come one frame later.
    /// </summary>
    public IEnumerator refresh()
    {
        yield return null;
        if (Hero is not { } hero) yield break;
        if (hero.trait is { } trait)
        {
            _trait?.apply(this, trait);
            // The trait is the first thing described when the screen opens.
            showDetail(trait);
        }
        _skill?.apply(hero.skill);
        for (var tier = 0; tier < _tierGroups.Length; tier++)
        {
            if (_tierGroups[tier] is not { } row || _prefabAbiltiy == null) continue;
            // Without this, opening the screen again would double the icons in the row.
            MIVOL.Utility.cleanChildren(row.Transform);
            // Rows count from 0 and tiers from 1, so row 0 takes the talents of level 5 and row 5
            // those of level 30.
            foreach (var talent in hero.abilities.Where(talent => talent.levelUnlock == AbilityTiers.LevelsPerTier * (tier + 1)))
            {
                var icon = _prefabAbiltiy.Object.Copy(row);
                icon.SetActive(true);
                icon.Get<KQMaintittleSkillAbility>()!.apply(this, talent);
            }
        }
    }

    // What he has chosen

    /// <summary>His trait first.</summary>
    public static IKQMAbility[] getHeroDatas()
    {
        if (Hero is not { } hero) return [];
        var chosen = Enumerable.Range(1, AbilityTiers.Tiers).Select(tier => getTierWithUnlockLevel(Hub.CurrentHero.AbilitieTiers,
            (byte)(tier * AbilityTiers.LevelsPerTier)));
        // A tier without a matching talent yields null, as does a missing trait, and OfType drops
        // both. The result can therefore be shorter than the number of tiers, and an index in it
        // does not tell the tier.
        return [.. chosen.Select(id => hero.abilities.FirstOrDefault(talent => talent.id == id)).Prepend(hero.trait).OfType<IKQMAbility>()];
    }

    public static Ids getTierWithUnlockLevel(AbilityTiers tiers, byte level) => level switch
    {
        5 => tiers.tier0,
        10 => tiers.tier1,
        15 => tiers.tier2,
        20 => tiers.tier3,
        25 => tiers.tier4,
        30 => tiers.tier5,
        _ => Ids.None,
    };

    static void Set(byte level, Ids id)
    {
        // The change reaches the record only because tiers refers to the same object; with a
        // struct it would be lost in a copy.
        var tiers = Hub.CurrentHero.AbilitieTiers;
        switch (level)
        {
            case 5: tiers.tier0 = id; break;
            case 10: tiers.tier1 = id; break;
            case 15: tiers.tier2 = id; break;
            case 20: tiers.tier3 = id; break;
            case 25: tiers.tier4 = id; break;
            case 30: tiers.tier5 = id; break;
        }
    }

    // One of them

    public void showDetail(IKQMAbility data)
    {
        var record = Hub.CurrentHero;
        // A hero of level 7 sees the locked group for a talent of level 10, but confirm or reset
        // for one of level 5. Anything below the first tier, such as a trait with level 0, gets no
        // group at all.
        if (data.levelUnlock < AbilityTiers.LevelsPerTier || record.Level < data.levelUnlock)
            ShowGroups(false, false, data.levelUnlock >= AbilityTiers.LevelsPerTier);
        else
        {
            var chosen = getTierWithUnlockLevel(record.AbilitieTiers, data.levelUnlock);
            // A talent taken anywhere in the tier counts, so with a rival chosen the player is
            // offered the reset, not the confirmation.
            showReset(Hero!.abilities.Any(talent => talent.levelUnlock == data.levelUnlock && talent.id == chosen));
        }
        (_levelSelected, _data) = (data.levelUnlock, data);
        _buttonConfirm?.Interactable = record.Level >= data.levelUnlock;
        refreshDetail(data.icon, data.name(Hub.language), data.description(Hub.language));
    }

    void ShowGroups(bool confirm, bool reset, bool locked)
    {
        _groupConfirm?.SetActive(confirm);
        _groupReset?.SetActive(reset);
        _groupDiactive?.SetActive(locked);
    }

    public void showReset(bool yes)
    {
        ShowGroups(!yes, yes, false);
        // Exactly ResetPrice is enough.
        _buttonRest?.Interactable = Me.money >= ResetPrice;
    }

    void onSelectTrait()
    {
        if (_trait?.data is { } trait) showDetail(trait);
    }

    void onSelectSkill()
    {
        if (Hero is not { } hero) return;
        refreshDetail(hero.skill.sprite, hero.skill.name, hero.skill.description);
        // The skill belongs to no tier, so there is nothing to confirm, reset or unlock.
        ShowGroups(false, false, false);
    }

    void refreshDetail(Sprite? sprite, string name, string description)
    {
        _detail?.Text = description;
        _nameAbility?.Text = name;
        _slelectedIcon?.Sprite = sprite;
        _animatorSelected?.Play("skillSelected");
    }

    // Choosing

    public void apply()
    {
        // The level is checked here as well, whatever state the button is in.
        if (_data == null || Hub.CurrentHero.Level < _data.levelUnlock) return;
        Set(_data.levelUnlock, _data.id);
        _apply();
        // Shown again so that the confirm group gives way to the reset group.
        showDetail(_data);
    }

    public void resetTier()
    {
        // Checked before paying, so the subtraction can't go below zero.
        if (Me.money < ResetPrice) return;
        Me.money -= ResetPrice;
        _topbar?.refresh();
        Set(_levelSelected, Ids.None);
        _apply();
        showReset(false);
    }

    /// <summary>
    /// Changes no tier: it saves the present choices and announces them again.
    /// </summary>
    public void reset() => _apply();

    public void _apply()
    {
        var chosen = getHeroDatas();
        // Listeners hear of the change at once from the line below, and again when the backend
        // runs this callback, so they must bear being called twice with the same array.
        backend.SaveUserData(() => onChange(this, chosen));
        onChange(this, chosen);
    }

    /// <summary>
    /// With 5 levels to a tier and 6 tiers, level 4 gives 1, level 5 gives 2 and level 30 gives 6,
    /// where the bare sum would be 7.
    /// </summary>
    public static byte levelToTier(byte level) => (byte)Math.Min(level / AbilityTiers.LevelsPerTier + 1, AbilityTiers.Tiers);
}
