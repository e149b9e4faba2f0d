using Theatre.Figures;

namespace Content.Templates;

/// <summary>
/// A template "Shells/[kind]" for every kind of unit. The list says how a kind thinks; the cast says how it looks and how
/// large it is. Kinds without a line stand in with claws.
/// </summary>
static class Units
{
    /// <summary>
    /// Names puts these around a kind and Builder takes them off again, so both must use the same
    /// pair.
    /// </summary>
    const string Folder = "Shells/[", End = "]";

    /// <summary>
    /// Each entry takes the id and returns a finished unit. Most need only a shell type and go
    /// through Unit; the bosses have builders of their own or, like boss_Vadiz, name another
    /// hurt-box. A kind may be left out here and still work, as long as the cast has a role for it.
    /// </summary>
    static readonly Dictionary<Minion, Func<string, SceneObject>> minds = new()
    {
        [Minion.ZombieDidaDaZez] = Unit<KQShellMinionDidaDaZez>,
        [Minion.ZombieDidaDaZez_Rabid] = Unit<KQShellMinionZombieDidaDaZez_Rabid>,
        [Minion.EliteDidaDaZez] = Unit<KQShellMinionDidaDaZezElite>,
        [Minion.ShadowDidaDaZez] = Unit<KQShellMinionDidaDaZezShadow>,
        [Minion.PoliceDidaDaZez_baton] = Unit<KQShellMinionPoliceDidaDaZezBaton>,
        [Minion.PoliceDidaDaZez_pistol] = Unit<KQShellMinionPoliceDidaDaZezPistol>,
        [Minion.PoliceChobby] = Unit<KQShellMinionPoliceChobby>,
        [Minion.PoliceOrvik] = Unit<KQShellMinionOrvikPolice>,
        [Minion.boss_Zorori] = Bosses.Zorori<KQShellBossZorori>,
        [Minion.boss_Zorori_Story] = Bosses.Zorori<KQShellBossZororiStory>,
        [Minion.boss_Ziroruz] = Bosses.Ziroruz<KQShellBossZiroruzDorga>,
        [Minion.boss_Ziroruz_Story] = Bosses.Ziroruz<KQShellBossZiroruzDorgaStory>,
        [Minion.boss_Vadiz] = id => UnitBody.Of<KQShellBossVadiz, KQAttackRecieverBoss>(id),
        [Minion.PoliceBabe_katana] = Unit<KQShellMinionBabeKatanaPolice>,
        [Minion.PoliceBabe_chainsaw] = Unit<KQShellMinionBabeChainsawPolice>,
        [Minion.PoliceBabe_rifle] = Unit<KQShellMinionBabeRifle>,
        [Minion.PoliceBadass_melee] = Unit<KQShellMinionBadassMeleePolice>,
        [Minion.PoliceBadass_gatling] = Unit<KQShellMinionBadassGatlingPolice>,
        [Minion.ZombieOrvik] = Unit<KQShellMinionOrvik>,
        [Minion.ZombieOrvik_diddy] = Unit<KQShellMinionOrvik_diddy>,
        [Minion.ZombieOrvik_diddyPolice] = Unit<KQShellMinionOrvik_diddyPolice>,
        [Minion.ZombieOrvik_mango] = Unit<KQShellMinionZombieOrvik_mango>,
        [Minion.ShadowOrvik] = Unit<KQShellMinionOrvikShadow>,
        [Minion.Spiderling] = Unit<KQShellMinionSpiderling>,
        [Minion.ZombieChobby_melee] = Unit<KQShellMinionChobbyMelee>,
        [Minion.ZombieChobby_hook] = Unit<KQShellMinionChobbyHook>,
        [Minion.EliteChobby_melee] = Unit<KQShellMinionChobbyMeleeElite>,
        [Minion.ShadowChobby_melee] = Unit<KQShellMinionChobbyMeleeShadow>,
        [Minion.ZombieChobby_ranged] = Unit<KQShellMinionChobbyRanged>,
        [Minion.EliteChobby_ranged] = Unit<KQShellMinionChobbyRangedElite>,
        [Minion.ChobbyRapid] = Unit<KQShellMinionChobbyRangedRapid>,
        [Minion.ShadowChobby_ranged] = Unit<KQShellMinionChobbyRangedShadow>,
        [Minion.ZombieChobbyRangedTurret] = Unit<KQShellMinionChobbyRangedTurret>,
        [Minion.ZombieBadass_melee] = Unit<KQShellMinionBadassMelee>,
        [Minion.EliteBadass_melee] = Unit<KQShellMinionBadassMeleeElite>,
        [Minion.ShadowBadass_melee] = Unit<KQShellMinionBadassMeleeShadow>,
        [Minion.ZombieBadass_axe] = Unit<KQShellMinionBadassAxe>,
        [Minion.ZombieBadass_gatling] = Unit<KQShellMinionBadassGatling>,
        [Minion.EliteBadass_gatling] = Unit<KQShellMinionBadassGatlingElite>,
        [Minion.ShadowBadass_gatling] = Unit<KQShellMinionBadassGatlingShadow>,
        [Minion.ZombieBabe_Katana] = Unit<KQShellMinionBabeKatana>,
        [Minion.EliteBabe_chainsaw] = Unit<KQShellMinionBabeChainsaw>,
        [Minion.ShadowBabe_Katana] = Unit<KQShellMinionBabeShadow>,
        [Minion.ShadowAssasin] = Unit<KQShellMinionShadowAssasin>,
        [Minion.ZombieSkullAttack] = Unit<KQShellMinionSkullAttack>,
        [Minion.ZombieSkullDefence] = Unit<KQShellMinionSkullDefence>,
        [Minion.ZombieSkullRefection] = Unit<KQShellMinionSkullRefection>,
        [Minion.ZombieSkullSpeed] = Unit<KQShellMinionSkullSpeed>,
        [Minion.CherryTurret] = Unit<KQShellMinionTurret>,
        [Minion.CherryTitan] = Unit<KQShellCherryTitan>,
        [Minion.storySherif] = Unit<KQShellSherif>,
        [Minion.Sherif_SpacePirate] = Unit<KQShellSherifSpacePirate>,
        [Minion.sheriff_Badass] = Unit<KQShellMinionBadassSheriff>,
    };

    /// <summary>
    /// Kinds without a role in the cast are left out, by the same test that makes Builder refuse
    /// them.
    /// </summary>
    public static IEnumerable<string> Names =>
        Enum.GetNames<Minion>().Where(kind => Cast.Main.Role(kind) != null).Select(kind => Folder + kind + End);

    /// <summary>
    /// Returns null for any path that isn't a known unit, so the caller can go on to the next
    /// source.
    /// </summary>
    public static Func<SceneObject>? Builder(string path)
    {
        // A path that passes has at least nine characters, as the folder doesn't end in a bracket.
        // The cut in the next step therefore can't run backwards; at worst it leaves an empty
        // name, which fails to parse.
        if (!path.StartsWith(Folder, StringComparison.OrdinalIgnoreCase) || !path.EndsWith(End, StringComparison.Ordinal)) return null;
        // "shells/[zombieorvik]" loses eight characters in front and one behind, and parses to
        // ZombieOrvik whatever its case. TryParse takes digits as well, so the question to the
        // cast is what finally decides whether a kind exists.
        if (!Enum.TryParse<Minion>(path[Folder.Length..^End.Length], ignoreCase: true, out var kind) || Cast.Main.Role(kind.ToString()) == null) return null;
        var mind = minds.GetValueOrDefault(kind, Unit<KQShellMinionStandIn>);
        // Nothing is built until the factory is called. The id is the enum's own spelling, not the
        // one in the path, so a path in lower case still gives the right name to the cast and the
        // game data.
        return () => mind(kind.ToString());
    }

    /// <summary>
    /// Gives the table a method with just the id. UnitBody.Of has a params span too and wouldn't
    /// convert to the delegate by itself.
    /// </summary>
    static SceneObject Unit<T>(string id) where T : KQShell, new() => UnitBody.Of<T>(id);

    /// <summary>Two figures: itself, and the hand that it sends up from below. No list of troops knows it, so scenes bring it by its path.</summary>
    public static SceneObject Potato()
    {
        // The id is written out because the kind is not parsed from the path here. Should the cast
        // not know it, UnitBody falls back on its own radius and height.
        var unit = UnitBody.Of<KQShellMinionPotato>("ZombiePotato");
        // A skeleton of its own, at the same scale as the unit's figure, and hidden until the hand
        // is wanted.
        var hand = Make("Hand", Hidden, Scaled(Skeleton.Unit), With<Skeleton>(s => s.Data = new("PotatoHand")), With<SkeletonView>());
        // Hung on the root beside the figure, so it doesn't follow what is done to the figure
        // alone.
        unit.Put(hand);
        // The shell is there for certain, as Of has just added it.
        unit.Get<KQShellMinionPotato>()!._hand = hand.Get<Skeleton>();
        return unit;
    }

    /// <summary>The lady in the dress as one of many.</summary>
    public static SceneObject Vadiz() => UnitBody.Of<KQShellMinionVadiz>("boss_Vadiz");

    /// <summary>The sheriff who can be worn down before he falls.</summary>
    public static SceneObject TougherSheriff() => UnitBody.Of<KQShellSherif_StateMachine>("storySherif");
}
