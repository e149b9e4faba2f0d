/*
 * Checks how a player's profile survives being written as JSON and read again, what broken texts
 * turn into, and what worn gear, luck and saved defeats yield. The tests work through the shared
 * hub, Brivor.Instance: they put a profile, a luck value, a language or a stage into it and look
 * at what comes of it. Profiles come in through Read, so the assertions see the mended profile and
 * not the raw parse.
 */
using Tests.Engine;
using Group = KQMAttribute.Group;
using Slot = KQBackendHeroSlot.Name;

namespace Tests.Hub;

public sealed class ProfileTests : WorldTest
{
    static KQBackendDataUserMe Read(string text) => Json.Read<KQBackendDataUserMe>(text, forgiving: true)!.Mended();

    [Fact]
    public void Its_text_holds_what_the_service_keeps_and_reads_back_the_same()
    {
        // money and introduction get values here so that their absence from the text can be shown;
        // after reading, money is 0.
        var me = new KQBackendDataUserMe { gems = 5, EnvergyBoostDays = 2, Username = "小明", onlineUnlocked = true, HeroMain = KQMHero.Name.Vodi, money = 99, introduction = "嗨" };
        Brivor.Instance.UserData = me;
        me.Inventory.Add(new KQBackendDataItem(ItemId.weapon_Rifle_M16_2) { ObjectId = "gun", Attributes = [new(Group.reduce_weight, 2.5f)] });
        // The slot holds the rifle by its ObjectId, so item and slot must come back with the same
        // id.
        me.Heros[KQMHero.Name.Vodi].Slots[Slot.weaponMajor].ItemObjectId = "gun";
        me.Heros[KQMHero.Name.Vodi].AbilitieTiers.tier2 = KQMAbility.Ids.Vodi5Capcity;
        me.News.Add(new KQBackendNews { type = KQBackendNews.Type.Coupon, CouponCallback = new() { Gems = 3 } });
        var text = Json.Write(me, nulls: false);

        Assert.StartsWith("{\"Difficulty\":0,\"DifficultyAvailable\":0,\"SunsetRoutines\":0,", text);
        foreach (var part in new[] { "\"HeroMain\":\"Vodi\"", "\"Name\":\"weaponMajor\"", "\"Group\":\"reduce_weight\"", "\"weaponMajor\":{\"ObjectId\":\"gun\"" }) Assert.Contains(part, text);
        foreach (var gone in new[] { "introduction\":\"嗨", "Materials", "Histories", "money", "Luck\"", "_gems", "\"Level\":0,\"CompaignProgress" }) Assert.DoesNotContain(gone, text);

        var again = Read(text);
        Assert.Equal((5, 2, "小明", KQMHero.Name.Vodi, 0u), (again.gems, again.EnvergyBoostDays, again.Username, again.HeroMain, again.money));
        Assert.Equal((2.5f, "gun"), (again.Inventory.Single().value(Group.reduce_weight), again.Heros[KQMHero.Name.Vodi].Slots[Slot.weaponMajor].ItemObjectId));
        Assert.Equal(KQMAbility.Ids.Vodi5Capcity, again.Heros[KQMHero.Name.Vodi].AbilitieTiers.tier2);
        Assert.Equal(3, again.News.Single().CouponCallback.Gems);
        Brivor.Instance.UserData = again;
        // An identical second text catches losses that the single assertions above don't look at.
        Assert.Equal(text, Json.Write(again, nulls: false));
    }

    /// <summary>
    /// Gems show the rule: -4 can be read but is too low and becomes 0, while "many" can't be read
    /// and the last three texts have no gems, which gives 1.
    /// </summary>
    [Theory]
    [InlineData("""{"gems":-4,"EnvergyBoostDays":-1}""", 0)]
    [InlineData("""{"gems":"many","Heros":"none","HeroMain":1}""", 1)]
    [InlineData("""{"Difficulty":200,"LadderInDifficulties":[3],"Heros":null,"News":null}""", 1)]
    [InlineData("""{"HeroMain":"Vizoro","Heros":[{"Name":"Vizoro","Level":3},{"Name":"Vizoro","Level":9}]}""", 1)]
    [InlineData("""{"HeroMain":-1,"Heros":[{"Name":9,"Level":30},{"Name":"Vodi","Level":3}]}""", 1)]
    public void Odd_texts_still_make_a_profile_to_play_with(string text, int gems)
    {
        var me = Read(text);
        Brivor.Instance.UserData = me;
        Assert.Equal((gems, 6), (me.gems, me.LadderInDifficulties.Length));
        Assert.InRange(me.Difficulty, 0, 5);
        // The main hero must be found in Heros whatever the text named. Of two Vizoros with levels
        // 3 and 9 the second must not count, nor may the level 30 of the hero called 9 reach the
        // main hero.
        Assert.InRange(me.Heros[me.HeroMain].Level, 0u, 3u);
        Assert.NotNull(me.PublicForm.Hero?.GetModelData());
    }

    [Fact]
    public void Weights_suits_and_rarity_follow_from_what_is_worn()
    {
        static KQBackendDataOtherHeroEquips Wear(params string[] ids) =>
            new(ids.Select((id, i) => (Slot: (Slot)i, Item: new KQBackendDataItem(id))).ToDictionary(w => w.Slot, w => (KQBackendDataItem?)w.Item));
        var model = Brivor.Instance.Model;
        // The members are found by words in their description, which follows the language, so this
        // has to come before the switch to English.
        var members = model.inventory.Where(item => item.description(default).Contains("爆擊套裝")).Take(3).Select(item => item.id).ToArray();
        var suit = Wear(members).SuitData!;
        Assert.Equal(KQBackendDataOtherHeroEquips.Suit.Critical, suit.Id);
        Assert.Equal([(Group.increase_critical_strike_damage_percent, 100), (Group.Increase_melee_leech, 1)], suit.Attributes.Select(a => (a.Group, a.Value)));
        Assert.Null(Wear([.. members.Take(2)]).SuitData);
        Brivor.Instance.language = Brivor.Language.English;
        // The same ids give the same suit in another language, so recognising it must not hang on
        // translated text.
        Assert.Equal(suit.Id, Wear(members).SuitData!.Id);

        var light = new KQBackendDataItem(ItemId.weapon_Rifle_M16_2) { Attributes = [new(Group.reduce_weight, 1000)] };
        Assert.Equal(0, light.GetWeight());
        Assert.Equal(0, new KQBackendDataItem("unheard of").GetWeight());
        // Two attributes of one group are equal although their values differ. Distinct in the next
        // test relies on this to find a group rolled twice.
        Assert.Equal(new KQBackendDataItem.Attribute(Group.reduce_weight, 1), new KQBackendDataItem.Attribute(Group.reduce_weight, 2));
    }

    [Fact]
    public void Rolls_fill_every_socket_with_enough_luck_and_none_without()
    {
        var hub = Brivor.Instance;
        var socketed = hub.Model.inventory.First(item => item.MaxModificationSocketCount >= 2 && item.attributesFix.Length == 0 && hub.Model.attributes.Count(a => (a.slot & item.slot) != 0) > 9);
        (hub.UserData.Difficulty, hub.Luck) = (5, 3);
        hub.TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.BotUser });
        Assert.Equal(3.75f, hub.LuckEffectRate);
        var rolled = Enumerable.Range(0, 200).Select(_ => new KQBackendDataItem(socketed.id)).ToList();
        rolled.ForEach(item => item.GenerateRandomAttributes([]));
        // Two hundred items steady the average. An item with four sockets would have to get
        // between 2.6 and 3.4 attributes.
        Assert.InRange(rolled.Average(item => item.Attributes.Count) / socketed.MaxModificationSocketCount, .65, .85);
        Assert.All(rolled, item => Assert.Equal(item.Attributes.Count, item.Attributes.Distinct().Count()));
        (hub.Luck, hub.LuckBeforeBattle) = (0, 0);
        var plain = new KQBackendDataItem(socketed.id);
        plain.GenerateRandomAttributes([]);
        Assert.Empty(plain.Attributes);
    }

    /// <summary>Who updates because he loses again and again finds his cakes at once.</summary>
    [Theory]
    [InlineData("\"Times\":3", new[] { 40f, 40, 40 })]
    [InlineData("\"Earlier\":null", new[] { 40f })]
    [InlineData("\"Earlier\":[62,51]", new[] { 62f, 51, 40 })]
    public void Defeats_that_an_older_version_has_saved_count(string more, float[] places)
    {
        var hub = Brivor.Instance;
        hub.Mission.Stage = "story0009";
        // Three saved shapes: Times repeats the one Place, so 3 gives 40, 40, 40; Earlier lists
        // the falls before Place, so [62,51] gives 62, 51, 40; a null Earlier leaves just 40.
        Settings.Set("Defeat.", $"{{\"Mission\":\"story0009\",\"Place\":40,{more}}}");
        hub.LoseAt(new(33, 20, 36));
        Assert.Equal([.. places, 33], hub.LastDefeat!.Falls.Select(fall => fall.Place));
    }
}
