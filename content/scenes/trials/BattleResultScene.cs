/*
 * Opens the result page with made-up winnings. Build creates Show first and lays out the interface
 * around its Page, the same object that OnStart fills through apply, so both have to share that
 * instance.
 */
using Content.Templates;

namespace Content.Scenes.Trials;

/// <summary>The result page after a good day.</summary>
static class BattleResultScene
{
    sealed class Show : Component
    {
        static readonly ItemId[] found = [ItemId.standard_weapon_smg, ItemId.standard_food, ItemId.standard_grenade, ItemId.weapon_Rifle_M16_1,
            ItemId.standard_armor, ItemId.weapon_ShotGun_NailPunch_5];

        public KQUIResult Page = new();

        /// <summary>
        /// A cell without data logs an empty id instead of throwing.
        /// </summary>
        protected override void OnStart() => Page.apply(new()
        {
            stars = new(0, 2), levelHero = new(4, 6), levelUser = new(12, 13), money = new(1200, 9840), gems = new(50, 75),
            loots = [.. found.Select(id => new KQBackendDataItem(id))],
        }, cell => Log.Info($"details of {cell.data?.IdData}"));
    }

    public static void Build()
    {
        var show = Make("Show", With<Show>()).Get<Show>()!;
        Ui.Screen("Canvas", 0, BattleResult.Page(show.Page));
    }
}
