/*
 * Answers backend calls in two ways: some run their callback before the call returns, others go
 * through Wait, which rolls for failure once a random delay is over. Login can fail at either
 * point. ApplyThisUserData is a path of its own: it turns the scene-set fields into items, slots
 * and a hero, and puts the resulting profile into the hub. StandardHero depends on none of that
 * state and is built anew from a fixed table at each read.
 */
using Halvemont.MobileGameBrivor.Backend;
using SlotName = KQBackendHeroSlot.Name;

namespace KQDummy;

/// <summary>
/// The backend of develop mode: it answers from memory, sometimes late and sometimes with a failure. It brings a profile of
/// its own, so that any battle scene can be opened directly with a chosen hero in chosen equipment.
/// </summary>
public partial class KQBackendDummy : KQBaas, IKQBackend
{
    /// <summary>Part of the answers that fail, and seconds that the others take.</summary>
    const float FailureRate = .1f, ShortestWait = 1, LongestWait = 3;
    /// <summary>
    /// Two texts, so that a failure after the wait can be told from one within the call itself.
    /// </summary>
    const string Failed = "[模擬]連線失敗", FailedAtOnce = "Random.value<0.1f";
    const uint StandardLevel = 30;

    public struct Item
    {
        public ItemId StandardItem;
        public KQBackendDataItem.Attribute[]? Attributes;
    }

    /// <summary>
    /// A slot may stand here only once: StandardHero makes a dictionary of the pairs, and
    /// ToDictionary throws on a duplicate key. The slot's name also becomes the item's ObjectId,
    /// "belt" for example.
    /// </summary>
    static readonly (SlotName Slot, ItemId Item)[] standardEquipment =
    [
        (SlotName.weaponMajor, ItemId.standard_weapon_pistol), (SlotName.weaponMinor, ItemId.standard_food),
        (SlotName.subWeaponMajor, ItemId.standard_weapon_smg), (SlotName.subWeaponMinor, ItemId.standard_grenade),
        (SlotName.armor, ItemId.standard_armor), (SlotName.shoes, ItemId.standard_shoes), (SlotName.pants, ItemId.standard_pants),
        (SlotName.assaultKit, ItemId.standard_assaultkit), (SlotName.belt, ItemId.standard_belt), (SlotName.gloves, ItemId.standard_gloves),
    ];

    [SceneSet] public bool ApplyWhenBattleStart = true;
    [SceneSet] public KQBackendDataUserMe Userdata = new();
    [SceneSet] public KQBackendDataHero heroData = new();
    [SceneSet] public List<KQBackendDataAbility> Abilities = [];
    /// <summary>
    /// A further slot needs a field here, its pair in Equipment, and its line in LoadUserdata for
    /// the way back.
    /// </summary>
    [SceneSet] public Item WeaponMajor, WeaponMinor, SubWeaponMajor, SubWeaponMinor, Armor, Pants, Shoes, Gloves, Belt, AssaultKit;
    [SceneSet] public List<KQBackend.Achievement> Achievement = [];
    [SceneSet] public List<KQBackendDataRelationship> Relationships = [];

    (SlotName Slot, Item Item)[] Equipment =>
    [
        (SlotName.weaponMajor, WeaponMajor), (SlotName.weaponMinor, WeaponMinor), (SlotName.subWeaponMajor, SubWeaponMajor), (SlotName.subWeaponMinor, SubWeaponMinor),
        (SlotName.armor, Armor), (SlotName.pants, Pants), (SlotName.shoes, Shoes), (SlotName.gloves, Gloves), (SlotName.belt, Belt), (SlotName.assaultKit, AssaultKit),
    ];

    /// <summary>The reference hero, whose health sets the scale of what enemies do.</summary>
    public static KQBackendDataOtherHero StandardHero => new()
    {
        Level = StandardLevel,
        Equipments = new(standardEquipment.ToDictionary(
            worn => worn.Slot,
            worn => (KQBackendDataItem?)new KQBackendDataItem(worn.Item) { Level = StandardLevel, ObjectId = worn.Slot.ToString() })),
    };

    public void ApplyThisUserData() => ApplyThisUserData(withTeammate: false);

    /// <summary>Makes the development profile the player's. Doing it again for the next battle adds nothing twice.</summary>
    public void ApplyThisUserData(bool withTeammate)
    {
        Hub.UserData = Userdata;
        foreach (var (slot, worn) in Equipment)
        {
            var item = new KQBackendDataItem(worn.StandardItem) { Attributes = [] };
            // The id comes from the item itself, so each application gives the same one. Two slots
            // with the same StandardItem therefore point to the same id.
            item.ObjectId = item.IdData;
            // An Item that was never set has null Attributes and adds none.
            item.Attributes.AddRange(worn.Attributes ?? []);
            Userdata.Inventory.Add(item);
            heroData.Slots[slot].ItemObjectId = item.ObjectId;
        }
        // The tiers are replaced as a whole: with empty Abilities the hero ends up with none.
        heroData.AbilitieTiers.Clear();
        heroData.AbilitieTiers.AddRange(Abilities);
        // Whatever stood under this name goes first, so that heroData takes its place.
        Userdata.Heros.Remove(heroData.Name);
        Userdata.Heros.Add(heroData);
        Userdata.HeroMain = heroData.Name;
        foreach (var achievement in Achievement) Userdata.Achievements.DistinctlyAdd(achievement);
        // Cleared in either case, so applying without a teammate also sends away an earlier one.
        Hub.TeammatesButMe.Clear();
        if (withTeammate)
        {
            // The companion fights as the player's own public hero, read only after the hero and
            // HeroMain are set above.
            var companion = new KQBackendDataRelationship { user = new() { Username = "Dummy", Hero = Userdata.PublicForm.Hero } };
            Hub.TeammatesButMe.Add(new KQMTeammate(companion, KQMaintitleSocial.Tab.BotUser));
        }
        // Achievements are merged, but relationships are replaced. The scene's list must be a
        // separate one, or this Clear would empty it before it is copied; LoadUserdata makes such
        // a copy.
        Userdata.Relationships.Clear();
        Userdata.Relationships.AddRange(Relationships);
    }

    // Answers

    static bool Fails => Chance.Looks.Maybe(FailureRate);

    static void Wait(Action success, Action<string> fail)
    {
        MivolAlarm.Coroutine(Steps());

        IEnumerator Steps()
        {
            yield return MivolAlarm.WaitForRealtimeSeconds(Chance.Looks.Range(ShortestWait, LongestWait));
            // The roll comes after the wait, so a failure takes as long as a success, and exactly
            // one of the two callbacks runs.
            if (Fails) fail(Failed);
            else success();
        }
    }

    /// <summary>
    /// Answers before it returns. The cast is reached only with a wrong code, so a listener that is
    /// no IFailListener throws just then.
    /// </summary>
    public void CouponRequest(ICouponListener coupon)
    {
        var code = BuildSettings.Present.DevelopmentCoupon;
        if (coupon.RequestCode == code) coupon.Success(new CouponCallback
        {
            ItemIds = [nameof(ItemId.slave_pet_chicken_Bigger), nameof(ItemId.slave_pet_chicken_Threesome)],
            Gems = 10,
            Message = "Dummy Response",
        });
        else ((IFailListener)coupon).Fail("請輸入：" + code);
    }

    public void LoginWithCache(Action<KQBackendDataUserMe> success, Action<string> fail, Action<KQBackendDataDailyRenewed> everyDayRenewed) => success(Me);

    public void Login(string Username, string Password, Action<KQBackendDataUserMe> success, Action<string> fail, Action<KQBackendDataDailyRenewed> everyDayRenewed)
    {
        // Name and password are not looked at. Two rolls must go well, .9 * .9, so about 81 of 100
        // logins succeed. Me is read when the wait ends, not when the call is made.
        if (Fails) fail(FailedAtOnce);
        else Wait(() => success(Me), fail);
    }

    public void Signup(string Username, string Password, Action<KQBackendDataUserMe> success, Action<string> fail) => Login(Username, Password, success, fail, delegate { });

    public void Logout(Action success, Action<string> fail)
    {
        if (Fails) fail(FailedAtOnce);
        else success();
    }

    /// <summary>
    /// Only the name takes effect; no password is kept here.
    /// </summary>
    public void ChangeUsernameAndPassword(string newUsername, string newPassword, Action success, Action<string> fail) => ChangeUsername(newUsername, success, fail);

    public void ChangeUsername(string newUsername, Action success, Action<string> fail)
    {
        Me.Username = newUsername;
        success();
    }

    public void ChangePassword(string password, string passwordConfirm, Action success, Action<string> fail) => success();
    public void Send(KQBackendNews news, Action success, Action<string> fail) => Wait(success, fail);
    /// <summary>
    /// Finds somebody for whatever is asked, with nothing but a description filled in.
    /// </summary>
    public void FindUserWith(string IdOrUsername, Action<KQBackendDataRelationship> success, Action<string> fail) => success(new() { description = "dummyserver" });
    public void RegisterPushNotifications(Action success, Action<string> fail) => Wait(success, fail);
    public void FetchOnlineUsers(Action<KQBackendDataRelationships> success, Action<string> fail) => success(Me.Relationships);
    public void SaveUserData(Action success) => success();
}
