/*
 * Lets the player look through the heroes and choose one, with the selection kept in Me.HeroMain
 * and a small moving figure drawn for it. OnEnabled fills the list and scrolls to Hub.CurrentHero;
 * onSelectCell then writes the texts, icons and figure of a selected record. A click on the hero
 * already picked leads to choose, which opens the entrance page, or the first mission if no choice
 * has been recorded yet. The figure sits in a static field, and heroSkeleton replaces it for this
 * screen and for KQMaintitleStatus.
 */
using Stage = KQModel.Stage;

/// <summary>The four heroes to choose from. Whoever has never chosen goes straight into the first mission.</summary>
public partial class KQMaintitleHeroSelect : KQMaintitleContainerScroll<KQBackendDataHero, KQMaintitleHeroSelectCell>
{
    [SceneSet] public KQMaintitleTopbar? _topbar;
    [SceneSet] public Label? _description, _passiveDescription, _skill, _level;
    [SceneSet] public Image? _name, _passiveIcon, _skillIcon;
    [SceneSet] public KQMaintitleHeroSDClick? _sdClilcker;
    [SceneSet] public Transform? _skeletonAnimationContainer, _bigPortrait;
    [SceneSet] public Animator? _animatorDescription, _animatorBg;
    [SceneSet] public KQMaintitleManager? manager;
    [SceneSet] public SceneObject? _pageEntrance;

    /// <summary>The one small figure that is shown; three screens share it.</summary>
    [WorldState] static Skeleton? _skeletonAnimation;

    IEnumerator? _FxUpdateCoroutine;

    protected override KQBackendDataHero[] getDatasWhenRefresh
    {
        get
        {
            // The loop counts through the enum with both ends included, so a hero whose value lies
            // outside Rizade to Videro gets no record here.
            for (var name = KQMHero.Name.Rizade; name <= KQMHero.Name.Videro; name++) _ = Me.Heros[name];   // asking brings a fresh record
            return [.. Me.Heros];
        }
    }

    protected override void OnEnabled()
    {
        refresh(() => updateScrollTo(Hub.CurrentHero));
        if (_bigPortrait != null)
        {
            _bigPortrait.LocalEuler = new(0, HeroEulerAngle(Hub.CurrentHero.Name), 0);
            // The lambda reads data at the moment it is called, so the effect sees later
            // selections too; Vizoro serves while data is null.
            MivolAlarm.Replace(ref _FxUpdateCoroutine, FxUpdate(_bigPortrait, () => data?.Name ?? KQMHero.Name.Vizoro));
        }
        data = Hub.CurrentHero;
        _animatorBg?.Play("BGBlackIn");
    }

    protected override void OnDisabled() => MivolAlarm.Cancel(_FxUpdateCoroutine);

    protected override void onCellAppear(KQMaintitleHeroSelectCell cell, int i)
    {
        base.onCellAppear(cell, i);
        if (cell.Get<WidgetGroup>() is { } group) group.Alpha = cell.focusIgnoring ? .5f : 1;
        cell.apply(getData(i)!);
    }

    protected override void onSelectCell(KQBackendDataHero? data)
    {
        // Without a record or its model the screen keeps the texts and pictures of the previous
        // hero.
        if (data?.GetModelData() is not { } hero) return;
        var language = Hub.language;
        _description?.Text = hero.description(language);
        _skill?.Text = hero.skill.description;
        _passiveDescription?.Text = hero.trait?.description(language) ?? "";
        _level?.Text = $"{data.Level}";
        _name?.Sprite = _playerAsset?.heroName(hero.id.ToString());
        _passiveIcon?.Sprite = hero.trait?.icon;
        _skillIcon?.Sprite = hero.skillSpriteMaintitle;
        // Selecting already stores the main hero; choose only sets it again and moves on.
        Me.HeroMain = data.Name;
        heroSkeleton(_sdClilcker, Me.PublicForm.Hero, _skeletonAnimationContainer);
        _animatorDescription?.Play("DescriptionSwitch");
    }

    protected override void onClick(KQMaintitleCell cell)
    {
        // Read before base.onClick, so that a pick changed by this very click does not count: the
        // first click on another hero selects, the next one chooses.
        var chosen = cell.index == pickIndexLast;
        base.onClick(cell);
        if (chosen) choose();
    }

    public void choose()
    {
        if (data == null) return;
        Me.HeroMain = data.Name;
        if (Me.Achievements.Contains(KQBackend.Achievement.selectYourHero))
        {
            // The parent of the entrance page is switched on, not the page itself.
            _pageEntrance?.Transform.Parent?.Object.SetActive(true);
            Object.SetActive(false);
            _topbar?.refresh();
            return;
        }
        // The mark is set only on this path, so later choices take the branch above for as long as
        // it stays.
        Me.Achievements.Add(KQBackend.Achievement.selectYourHero);
        // The stage has to be in place before deployForUI starts.
        Hub.StageId = Stage.story0001;
        manager?.deployForUI();
        Get<Animator>()?.Play("Exit");
    }

    // The small figure

    /// <summary>A hero who moves by himself, with one of his weapons.</summary>
    public static void heroSkeleton(KQMaintitleHeroSDClick? sdClicker, KQBackendDataOtherHero? heroData, Transform? container)
    {
        // A null heroData returns before skeletonPreview runs, so the old figure stays; a hero
        // without a skeleton removes the old figure and gets none.
        if (heroData == null || skeletonPreview(heroData.GetModelData()?.skeletonAnimation, container) is not { } figure) return;
        var driver = new KQActorAnimationHero(figure, heroData);
        // The setter of aaHero starts the first animation at once.
        sdClicker?.aaHero = driver;
        // The weapon for which he stands: another one might need another grip.
        KQWeaponSwitcher.weaponSkeletonApply(figure, driver.WeaponHeld);
    }

    public static Skeleton? skeletonPreview(SkeletonData? look, Transform? container)
    {
        // The old figure goes before the checks below, so a null look or a missing container
        // leaves the place empty instead of showing the previous hero.
        _skeletonAnimation.OrNull()?.Object.Destroy();
        _skeletonAnimation = null;
        if (look == null || container.IsGone()) return null;
        return _skeletonAnimation = new SceneObject("Preview", container.Object).Add<Skeleton>(figure => figure.Data = look);
    }

    public static string skin(IKQMInventory item) => "classic";
}

public class KQMaintitleHeroSelectCell : KQMaintitleCellScrollLeaning
{
    [SceneSet] public KQPlayerAsset? _playerAsset;
    [SceneSet] public Image? _nameImage, _icon, _iconBG, _expCircle;
    [SceneSet] public Label? _level;

    public void apply(KQBackendDataHero data)
    {
        // If the asset has no entry under the hero's name, the cell keeps its earlier look.
        if (_playerAsset?.assetFind(data.Name.ToString()) is not { } set) return;
        _icon?.Sprite = data.GetModelData()?.icon;
        _nameImage?.Sprite = set.nameImage;
        _iconBG?.Colour = set.color;
        _level?.Text = $"{data.Level}";
    }
}
