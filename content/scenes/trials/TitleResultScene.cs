/*
 * Fills the shared hub with the result of an invented victory and then builds the title screen.
 * The backend is touched first because the profile comes with it, and MainTitleUI.Build comes last
 * so that it finds everything in place.
 */
namespace Content.Scenes.Trials;

/// <summary>The title as it is entered after a victory, without the battle.</summary>
static class TitleResultScene
{
    public static void Build()
    {
        var hub = Brivor.Instance;
        _ = hub.Backend;                                            // brings the development profile
        hub.Mission.Stage = nameof(Stage.story_2_0013);
        KQMaintitleManager.backFromBattle = KQPlayerAsset.VictoryReturn = true;
        hub.LuckCounterStartTime = Clock.Now;
        hub.SaveLuckTime();
        hub.UserData.PlayTimeInMinutes = 201;
        hub.BattleResult = new()
        {
            LuckEffectRate = hub.LuckEffectRate, Dps = 412, CompletedTimeInSeconds = 187.5f, ChallengeFirstBlood = true,
            loots = [.. new[] { ItemId.weapon_Rifle_M16_3, ItemId.icon_Grenade_GrenadeBasic_3, ItemId.icon_Food_SpicyHotdog_3, ItemId.standard_armor,
                ItemId.weapon_ShotGun_NailPunch_5 }.Select(id => new KQBackendDataItem(id))],
        };
        // The same loot that the result lists is also marked as new.
        hub.NewItemsMark.AddRange(hub.BattleResult.loots);
        hub.UserData.Achievements.Remove(KQBackend.Achievement.TutorialGrenade);
        MainTitleUI.Build();
    }
}
