/// <summary>A hero's face, level and name.</summary>
public class KQMaintitleHeroIcon : Component
{
    [SceneSet] public Image? _icon, Name, _expCircle;
    [SceneSet] public Label? _level;
    [SceneSet] public KQPlayerAsset? Asset;

    public void apply(IKQMHero data, uint level) => apply(data, level, Asset);

    public void apply(IKQMHero? data, uint level, KQPlayerAsset? playerAsset)
    {
        // The data serves only as a key: the hero is looked up in the model by its id. With null
        // or an unknown id the icon keeps what it showed before.
        if (data == null || Hub.Model.heros.find(data.id) is not { } hero) return;
        _icon?.Sprite = hero.icon;
        _level?.Text = $"{level}";
        if (Name != null && playerAsset != null) Name.Sprite = playerAsset.heroName(hero.id.ToString());
    }

    public void apply(KQBackendDataHero data)
    {
        apply(data.GetModelData(), data.Level, Asset);
        // Has to come after apply, which puts the hero's ordinary icon there; the other way round
        // the costume would be overwritten.
        _icon?.Sprite = data.GetCostumeIcon();
    }

    public void apply(KQBackendDataOtherHero data)
    {
        apply(data.GetModelData(), data.Level, Asset);
        _icon?.Sprite = data.GetCostumeIcon();
    }

    public void apply(KQBackendDataOtherHero data, KQPlayerAsset playerAsset) => apply(data);
}
