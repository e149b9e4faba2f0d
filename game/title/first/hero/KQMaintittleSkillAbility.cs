/// <summary>A talent's icon: bright when it is his or could be, grey when he is too young for it.</summary>
public class KQMaintittleSkillAbility : Component, IPointerClick
{
    static readonly Colour grey = new(.5f, .5f, .5f), dim = new(.3f, .3f, .3f);

    [SceneSet] public Image? _icon, _highlighted;
    [SceneSet] public Sprite? _iconDefault;
    [SceneSet] public SceneObject? _piecked, _locked;
    [SceneSet] public Animator? _animator;

    KQMaintittleSkill? _skillManager;

    public IKQMAbility? data { get; private set; }
    public KQMAbility.Ids ids { get; private set; }

    public void apply(KQMaintittleSkill manager, IKQMAbility data)
    {
        (this.data, ids, _skillManager) = (data, data.id, manager);
        _icon?.Sprite = data.icon;
        // Removed before it is added, so applying the same icon again leaves one subscription to
        // this manager.
        manager.onChange -= check;
        manager.onChange += check;
        check(manager, KQMaintittleSkill.getHeroDatas());
    }

    /// <summary>
    /// Leaves data and the manager alone, so OnPointerClick does nothing for it; the screen listens
    /// to the icon's button instead.
    /// </summary>
    public void apply(KQMHero.Skill skill)
    {
        _icon?.Sprite = skill.sprite;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (data != null) _skillManager?.showDetail(data);
    }

    void check(KQMaintittleSkill manager, IKQMAbility[] chosen)
    {
        // The event still holds a destroyed icon, which takes itself off the list at the next
        // change.
        if (this.IsGone())
        {
            manager.onChange -= check;
            return;
        }
        var his = chosen.Any(talent => talent.id == ids);
        var old = Hub.CurrentHero.Level >= data!.levelUnlock;
        // True for his own talent as well, hence the separate test for his below.
        var taken = chosen.Any(talent => talent.levelUnlock == data.levelUnlock);
        _animator?.Play(!his && old && !taken ? "pickMe" : "idle");
        _piecked?.SetActive(his);
        _locked?.SetActive(!his && !old);
        // For a hero of level 12, a rival of his chosen level 10 talent is dim, an open level 5
        // talent is white and a level 15 talent is grey.
        _icon?.Colour = his || old && !taken ? Colour.White : old ? dim : grey;
    }
}
