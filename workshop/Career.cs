using Halvemont.KQ.UIController;
using KQDummy;
using KQModel;
using Category = KQModel.KQMStage.Category;
using Group = KQMAttribute.Group;
using Slot = KQBackendHeroSlot.Name;

namespace Workbench;

/// <summary>
/// The profile of somebody who comes to a mission for the first time and has won each mission before it once: the first
/// evening's things, the rewards, what the streets dropped, a talent every five levels, and the neighbour of his level.
/// </summary>
/// <param name="Difficulty">From none; without one the first, and for an ultra the first on which the map offers it.</param>
/// <param name="FiveStars">He has played on for years, and so have the three other heroes beside him: all have the rarest things with the fastest parts, drawn by chance.</param>
sealed record Career(int? Difficulty, bool FiveStars, bool Alone)
{
    /// <summary>A mission with its talks takes so long; it makes the squad strong.</summary>
    const uint MinutesPerMission = 4;
    const uint TopLevel = 30;

    /// <summary>The story mission, counted from none, after which the map offers commissions.</summary>
    const int OpensCommissions = 8;

    /// <summary>Does nothing for Rizade while she holds her gun blade.</summary>
    const KQMAbility.Ids NeedsOtherWeapon = KQMAbility.Ids.Pepper2BallKick;

    static readonly Theme[] districts = [Theme.Sunset, Theme.NightCity, Theme.RedRoof];

    /// <summary>The parts that let somebody strike, shoot and throw most often.</summary>
    static readonly Group[] fastest = [Group.increase_attack_speed_percent, Group.increase_critical_strike_chance_percent, Group.increase_charge_percent, Group.increase_clip_percent];

    /// <summary>What a command line says of him, alike for all commands that play missions.</summary>
    public static Career Asked(Options options)
    {
        var difficulty = (int)options.Number("--difficulty", 0);
        if (difficulty is < 0 or > Balance.Tiers) throw new ArgumentException($"there are difficulties 1 to {Balance.Tiers}");
        return new(difficulty == 0 ? null : difficulty - 1, options.Has("--five-stars"), options.Has("--alone"));
    }

    /// <summary>The same for the command line of another process.</summary>
    public IEnumerable<string> Words()
    {
        if (Difficulty is { } difficulty) foreach (var word in (string[])["--difficulty", $"{difficulty + 1}"]) yield return word;
        if (FiveStars) yield return "--five-stars";
        if (Alone) yield return "--alone";
    }

    /// <summary>A scene that no row leads to is met by who has come to the end of the story.</summary>
    public void Begin(KQMHero.Name name, string scene)
    {
        var stages = Brivor.Instance.Model.stages;
        Begin(name, stages.FirstOrDefault(stage => stage.scene == scene) ?? stages.Where(stage => stage.category == Category.Story).MaxBy(stage => stage.campaignOrder)!);
    }

    void Begin(KQMHero.Name name, IKQMStage mission)
    {
        var hub = Brivor.Instance;
        _ = hub.Backend;                                                // brings the developers' profile, once
        hub.GetResourceCache<KQBackendDummy>("System/BackendDummy")!.ApplyWhenBattleStart = false;
        var me = hub.UserData = new KQBackendDataUserMe { HeroMain = name, onlineUnlocked = true, Username = "新人" };
        foreach (var told in Enum.GetValues<KQBackend.Achievement>()) me.Achievements.DistinctlyAdd(told);
        KQStory1_mod.HeroSlotsForDemo();
        var hero = hub.CurrentHero;
        hero.Level = 1;
        // The map offers one ultra on each difficulty, in turn.
        var ultras = hub.Model.stages.Where(stage => stage.category == Category.Ultra).ToList();
        var difficulty = Difficulty ?? Math.Max(0, ultras.IndexOf(mission));
        // Stories are told once: who plays one on a later difficulty is a new hero of a player who came there with another.
        var newcomer = difficulty > 0 && mission.category == Category.Story;
        if (newcomer) me.HeroMain = Missions.Heroes.First(other => other != name);
        for (me.Difficulty = 0; me.Difficulty < difficulty; me.Difficulty++)
            foreach (var won in Before(ultras[0]).Append(ultras[me.Difficulty % ultras.Count]).Where(NewThere)) Win(won, hub.CurrentHero);
        me.HeroMain = name;
        foreach (var won in Before(mission).Where(stage => newcomer || NewThere(stage))) Win(won, hero);
        hub.Mission.Stage = mission.id;

        // Another difficulty locks the challenges again, and its commissions lead to them.
        bool NewThere(IKQMStage stage) => me.Difficulty == 0 || stage.category != Category.Story;

        LearnTalents(hero);
        // After a week everybody has found the factory and knows what becomes of his things there.
        if (difficulty > 0)
            foreach (var item in me.Inventory) FillSockets(item);
        foreach (var item in me.Inventory.OrderByDescending(Worth).ToArray()) Try(item, hero);
        if (FiveStars) TakeTreasures(hero);

        hub.TeammatesButMe.Clear();
        if (Alone || mission is { category: Category.Story, campaignOrder: 0 }) return;      // nobody is known before the first mission
        if (FiveStars)
        {
            foreach (var other in Missions.Heroes.Where(other => other != name)) hub.TeammatesButMe.Add(Companion(FaithfulFriend(other, hero.Level)));
            me.HeroMain = name;
            return;
        }
        var friend = Neighbours.Cards().Select(card => Json.Read<KQBackendDataUserOther>(card)).MinBy(card => Math.Abs((int)card.level - (int)hero.Level));
        hub.TeammatesButMe.Add(Companion(friend));
    }

    static KQMTeammate Companion(KQBackendDataUserOther friend) => new(new KQBackendDataRelationship { user = friend, retinueAvailable = true }, KQMaintitleSocial.Tab.BotUser);

    void LearnTalents(KQBackendDataHero hero)
    {
        foreach (var tier in hero.GetModelData()!.abilities.Where(talent => talent.levelUnlock > 0 && talent.levelUnlock <= hero.Level && talent.id != NeedsOtherWeapon).GroupBy(talent => talent.levelUnlock))
            hero.AbilitieTiers.Add(new KQBackendDataAbility { Id = tier.ElementAt(FiveStars ? Chance.Game.Range(0, tier.Count()) : 0).id, Level = 1 });
    }

    /// <summary>Dressed from the player's own wardrobe, as his main hero.</summary>
    KQBackendDataUserOther FaithfulFriend(KQMHero.Name name, uint level)
    {
        var me = Brivor.Instance.UserData;
        me.HeroMain = name;
        var hero = me.Heros[name];
        hero.Level = level;
        LearnTalents(hero);
        TakeTreasures(hero);
        return me.PublicForm;
    }

    /// <summary>The main hero takes one of each kind. After years a squad can carry whatever it wants.</summary>
    static void TakeTreasures(KQBackendDataHero hero)
    {
        var suit = Chance.Game.Value;                                   // its pieces stand at the same place of each list
        foreach (var kind in Brivor.Instance.Model.inventory.Where(KQMaintitleEquipment.poseRight).DistinctBy(it => it.id).GroupBy(PlaceFor))
        {
            if (kind.Key is not { } place) continue;
            var rarest = kind.Where(it => it.rare == kind.Max(other => other.rare)).ToArray();
            var luck = (rarest[0].slot & ItemCategory.Body) != 0 ? suit : Chance.Game.Value;
            var item = new KQBackendDataItem(rarest[Math.Min((int)(luck * rarest.Length), rarest.Length - 1)].id);
            FillSockets(item, fastest);
            Brivor.Instance.UserData.Inventory.Add(item);
            hero.Slots.Wear(hero.Slots[place], item);
        }
    }

    /// <summary>
    /// Commissions are tried as soon as the map shows them. To its challenge a district leads through its story and its
    /// commissions, and to the ultras through all of them.
    /// </summary>
    static IEnumerable<IKQMStage> Before(IKQMStage mission)
    {
        var stages = Brivor.Instance.Model.stages;
        var story = stages.Where(stage => stage.category == Category.Story).OrderBy(stage => stage.campaignOrder).ToArray();
        return mission.category switch
        {
            Category.Story => story.Where(stage => stage.campaignOrder < mission.campaignOrder),
            Category.Routine => story.TakeWhile(stage => stage.campaignOrder <= OpensCommissions),
            _ => districts.Take(1 + (Array.IndexOf(districts, mission.Theme) is var district and >= 0 ? district : districts.Length))
                .SelectMany(district => story.Concat(stages.Where(stage => stage.category == Category.Routine)).Where(stage => stage.Theme == district)),
        };
    }

    static void Win(IKQMStage stage, KQBackendDataHero hero)
    {
        var me = Brivor.Instance.UserData;
        Brivor.Instance.Mission.Stage = stage.id;
        List<KQBackendDataItem> gained = [];
        KQAsset.playerAsset!.RewardGain(gained);
        foreach (var loot in KQBattleManager.GetItemsForDrop((int)stage.dropAmountMax))
        {
            gained.Add(new KQBackendDataItem(loot.id));
            gained[^1].GenerateRandomAttributes(stage.WeightedAttributes());
        }
        me.Inventory.AddRange(gained);
        me.PlayTimeInMinutes += MinutesPerMission;
        hero.Level = Math.Min(hero.Level + 1, TopLevel);
    }

    /// <summary>With the first parts that the factory offers: they cost nothing.</summary>
    /// <param name="wished">These before all others, the first one first.</param>
    static void FillSockets(KQBackendDataItem item, params Group[] wished)
    {
        if (item.GetModelData() is not { } model) return;
        for (var socket = item.Attributes.Count; socket < model.MaxModificationSocketCount; socket++)
        {
            var part = PageModification.ModificationItem((byte)socket, model.slot)
                .OrderBy(part => Array.IndexOf(wished, part.AttributeGroup) is var rank and >= 0 ? rank : wished.Length)
                .FirstOrDefault(part => !string.IsNullOrEmpty(part.Name) && !item.Attributes.Contains(new(part.AttributeGroup, 0)));
            if (part.Name != null) item.Attributes.Add(new(part.AttributeGroup, part.Number));
        }
    }

    static Slot? PlaceFor(IKQMInventory item) => item.slot switch
    {
        ItemCategory.Melee => Slot.weaponMajor,
        ItemCategory.Gun => Slot.weaponMinor,
        ItemCategory.Grenade => Slot.subWeaponMajor,
        ItemCategory.Armor => Slot.armor,
        ItemCategory.Pants => Slot.pants,
        ItemCategory.Shoes => Slot.shoes,
        ItemCategory.Gloves => Slot.gloves,
        ItemCategory.Belt => Slot.belt,
        ItemCategory.AssaultKit => Slot.assaultKit,
        _ => null,
    };

    static float Worth(KQBackendDataItem item) => item.GetModelData() switch
    {
        null => 0,
        var it when (it.slot & ItemCategory.Weapon) != 0 => Balance.DamagePerSecond(it, item),
        var it when (it.slot & ItemCategory.Body) != 0 => it.health + it.armor,
        var it => it.rare,
    };

    /// <summary>
    /// The best that he may hold and can carry. Called with the best first. The hero's own weapon stays in the first place and a gun
    /// in the second, as on the first evening: the item page offers nothing of another kind.
    /// </summary>
    static void Try(KQBackendDataItem item, KQBackendDataHero hero)
    {
        if (item.GetModelData() is not { } model || PlaceFor(model) is not { } place || !KQMaintitleEquipment.poseRight(model)) return;
        var worn = hero.Slots[place].GetItem();
        if (worn?.GetModelData()?.slot == model.slot && Worth(worn) >= Worth(item)) return;
        if (hero.Slots.TotalWeight - (worn?.GetWeight() ?? 0) + item.GetWeight() > hero.GetWeightCapacity()) return;
        hero.Slots.Wear(hero.Slots[place], item);
    }
}
