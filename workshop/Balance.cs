using KQModel;

namespace Workbench;

/// <summary>
/// The written model behind the numbers of the tables: what a player of a difficulty tier carries, how fast that fells each
/// kind of enemy, and how long it keeps him alive. BALANCE.md explains it.
/// </summary>
public static class Balance
{
    public const int Tiers = 6;

    const float EnemyHealthPerTier = 1.8f, BossHealthPerTier = 1.25f, EnemyDamagePerTier = 1.6f;
    const float LeastDamageThroughArmor = 0.4f;

    /// <summary>Seconds between two blows that land on a player who keeps moving, by the three enemies who can reach him.</summary>
    const float SecondsBetweenBlows = 1.9f;
    const int EnemiesInReach = 3;

    /// <summary>What players have found by then: the rarity of their things, and what talents, parts and rolls add to it.</summary>
    static readonly (int Rarity, float Bonus)[] ByTier = [(2, 1), (3, 1.3f), (3, 1.7f), (4, 2.2f), (4, 3), (5, 4)];

    public record Kind(Minion Unit, string Attacks);

    public static readonly Kind[] Kinds =
    [
        new(Minion.ZombieOrvik, "ZombieOrvikBite"), new(Minion.ZombieDidaDaZez, "ZombieDidaDaZez"),
        new(Minion.ZombieBabe_Katana, "ZombieBabe"), new(Minion.ZombieChobby_melee, "ZombieChobbyMelee"),
        new(Minion.ZombieBadass_melee, "ZombieBadassMelee"), new(Minion.EliteDidaDaZez, "EliteDidaDaZez"),
        new(Minion.EliteBabe_chainsaw, "EliteBabe"), new(Minion.EliteBadass_melee, "EliteBadassMelee"),
        new(Minion.ShadowAssasin, "ShadowAssassin"), new(Minion.boss_Zorori, "BossZorori"),
    ];

    public static int Rarity(int tier) => ByTier[tier].Rarity;

    /// <summary>Damage per second against one enemy: what the game shows of a plain weapon, and its critical strikes.</summary>
    public static float DamagePerSecond(IKQMInventory weapon) => DamagePerSecond(weapon, new KQBackendDataItem(weapon.id));

    /// <summary>The same with what is built into one of them.</summary>
    public static float DamagePerSecond(IKQMInventory weapon, KQBackendDataItem owned) =>
        weapon.attacks.Average(attack => KQFormula.singleDps(owned, attack) * (1 + attack.criticalStrikeChance * (attack.criticalStrikeScale - 1)));

    /// <summary>The mean of all weapons that a player of the tier may hold, with the bonuses of the tier.</summary>
    public static float PlayerDamage(IKQModel model, int tier) => ByTier[tier].Bonus * model.inventory
        .Where(item => item.rare == Rarity(tier) && (item.slot & ItemCategory.Weapon) != 0 && CanBeFound(item))
        .Average(DamagePerSecond);

    static bool CanBeFound(IKQMInventory item) => item.GachyaAvailable || item.BattleDropAvailable.Length > 0;

    public static float SecondsToFell(IKQModel model, Kind kind, int tier)
    {
        var unit = model.shells.find(kind.Unit)!;
        var growth = unit.tags.Contains(KQMShell.Tag.boss) ? BossHealthPerTier : EnemyHealthPerTier;
        return unit.hp * MathF.Pow(growth, tier) / PlayerDamage(model, tier);
    }

    /// <summary>Health and armour of a hero who wears six pieces of the tier's rarity.</summary>
    public static (float Health, float Armor) Player(IKQModel model, int tier)
    {
        var pieces = model.inventory.Where(item => item.rare == Rarity(tier) && (item.slot & ItemCategory.Body) != 0 && CanBeFound(item)).ToArray();
        return (model.heros[0].hp + 6 * pieces.Average(piece => piece.health), 6 * pieces.Average(piece => piece.armor));
    }

    /// <summary>How long he stands among a handful of that kind without healing.</summary>
    public static float SecondsToLive(IKQModel model, Kind kind, int tier)
    {
        var growth = MathF.Pow(EnemyDamagePerTier, tier);
        var (health, armor) = Player(model, tier);
        var blow = growth * model.ShellAttack.Where(attack => attack.id.StartsWith(kind.Attacks, StringComparison.Ordinal)).Average(attack => attack.damage);
        var felt = Math.Max(blow - armor * growth, blow * LeastDamageThroughArmor);
        var together = kind.Unit == Minion.boss_Zorori ? 1 : EnemiesInReach;
        return health / felt * SecondsBetweenBlows / together;
    }
}
