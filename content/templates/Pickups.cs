/*
 * Maps template paths, whatever their case, to builders of the things a hero can pick up. Each
 * entry gives Pickup a drop type, a picture and a size, and Pickup makes the picture, the round
 * collider, the bouncing body and a blinker, then adds the drop script and links it to them.
 * Entries whose script also changes the picture pass an extra step that hands it the SpriteView.
 */
namespace Content.Templates;

/// <summary>What falls into the street, and is picked up there.</summary>
static class Pickups
{
    public static readonly Dictionary<string, Func<SceneObject>> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Misc/ItemDropInventory[dropItem]"] = () => Pickup<KQItemDropInventory>("Loot", "flat white", .62f,
            d => d._renderer = d.Object.GetBelow<SpriteView>()),
        ["Misc/Cash[dropItem]"] = () => Pickup<KQItemDropCash>("Cash", "Props/cash", .6f),
        ["Misc/ItemDropMaterial[dropItem]"] = () => Pickup<KQItemDropMaterial>("Material", "Props/money", .6f, d =>
        {
            // The six sprites are made for each material pickup, whichever it turns out to be.
            // They repeat the size .6 given above, so that a change of sprite doesn't change the
            // size.
            Sprite Picture(string name) => new($"Props/{name}", new Vector2(.6f));
            d.SpriteRenderer = d.Object.GetBelow<SpriteView>();
            (d.Money, d.Milk, d.Iron, d.Suger, d.Bomb, d.Radiation) = (Picture("money"), Picture("milk"), Picture("iron"), Picture("sugar"), Picture("bomb"),
                Picture("radiation"));
        }),
        ["Misc/BattleSupplyHpSmall[dropItem]"] = () => Pickup<KQItemDropHealthDonut>("Donut", "Props/donut", .5f),
        ["Misc/BattleSupplyHp[dropItem]"] = () => Pickup<KQItemDropHealthCake>("Cake", "Props/cake", .62f),
        ["Misc/AmmoPack Clip[dropItem]"] = () => Pickup<KQItemDropAmmoClip>("Clip", "InventoryIcon/icon_Skills_Reload", .5f),
        ["Misc/AmmoPack AmmoPouch[dropItem]"] = () => Pickup<KQItemDropAmmoPack>("Pouch", "InventoryIcon/icon_Potion_AmmoCoffee", .62f),
        ["Misc/SlotRefill[dropItem]"] = () => Pickup<KQItemDropSlotRefill>("Refill", "InventoryIcon/icon_Grenade_GrenadeBasic", .6f),
        ["Misc/Beef[dropItem]"] = () => Pickup<DropBeef>("Beef", "Props/beef", .55f),
        ["Misc/Pork[dropItem]"] = () => Pickup<DropPork>("Pork", "Props/pork", .55f),
    };

    static SceneObject Pickup<T>(string name, string picture, float size, Action<T>? more = null) where T : KQItemDrop, new()
    {
        // Picture and collider both follow the size. At .6 the picture's lower edge is at .2 - .3
        // = -.1 and the collider's at -.15, so a resting pickup shows .05 above the ground.
        var shown = Make("Picture", At(0, size / 3, 0), With<SpriteView>(v => v.Sprite = new(picture, new Vector2(size))));
        var pickup = Make(name, On(Layers.Pickup), shown,
            With<Collider>(c => c.Radius = size / 4),
            With<Body>(b => b.Bounce = .35f));
        // The blinker starts switched off, or the pickup would flicker from the beginning. The
        // drop script gets it as _conditionNearDie.
        var blink = pickup.Add<MivolFxTwinkleRenderer>(f => (f.rdr, f.Enabled) = (shown.Get<SpriteView>(), false));
        // The script comes last: it needs collider and blinker, and the extra step searches below
        // the pickup for the picture, which must hang there by then.
        pickup.Add<T>(d =>
        {
            (d._collider, d._conditionNearDie) = (pickup.Get<Collider>(), blink);
            more?.Invoke(d);
        });
        return pickup;
    }
}
