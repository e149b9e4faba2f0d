/*
 * Checks what the player is told after a victory: the news box, the squad's level bar, the lessons
 * that become due, and the numbers shown for an item. The outcome of the battle travels in static
 * flags and in the hub, which are set before the scene opens because the title picks them up as it
 * comes up. Ticks then let the pages move on, and the base class's helpers read and answer one
 * question at a time.
 */
using Halvemont.MobileGameBrivor.Maintitle2;

namespace Tests.Title;

public sealed class ResultTests : TitleTest
{
    /// <summary>After a victory the news are told; one touch marks the others as read. Neither takes what an entry still brings.</summary>
    [Fact]
    public void News_are_told_and_gifts_stay()
    {
        var title = Open();
        Me.News.Clear();
        foreach (var type in new[] { KQBackendNews.Type.FriendshipCoin, KQBackendNews.Type.HeroLevelUp, KQBackendNews.Type.Coupon, KQBackendNews.Type.UserLevelUp })
            Me.News.Add(new() { type = type, content = $"{type}" });
        // Of the four entries just the two level-ups are asked about, and each leaves the list
        // once it is confirmed. The coin and the coupon remain, hence the empty box and the count
        // of 2.
        title.PageVictoryResult.VictoryResult!.CheckInbox();
        Assert.Equal("HeroLevelUp", Asked);
        Confirm();
        Assert.Equal("UserLevelUp", Asked);
        Confirm();
        Assert.Equal(("", 2), (Asked, Me.News.Count));
        Me.News.Add(new() { type = KQBackendNews.Type.none });
        title.CleanInbox();
        Assert.Equal([false, false, true], Me.News.Select(news => news.Read));
    }

    [Fact]
    public void Whoever_changes_his_clothes_on_the_way_home_is_told_too()
    {
        (KQMaintitleManager.backFromBattle, KQPlayerAsset.VictoryReturn) = (true, true);
        Scenes.Open(Hub.MaintitleSceneName);
        Ticks(2);
        Me.News.Clear();
        Me.News.Add(new() { content = "won" });
        Me.Achievements.Add(KQBackend.Achievement.storeUnlock);
        // With storeUnlock present and both tutorial marks absent, the store's lesson is due and
        // competes with the news for the screen.
        Me.Achievements.Remove(KQBackend.Achievement.tutorialStore);
        Me.Achievements.Remove(KQBackend.Achievement.TutorialStoreRud);
        foreach (var step in new[] { Manager.PageTrigger.Gears, Manager.PageTrigger.Positive, Manager.PageTrigger.Positive, Manager.PageTrigger.Negative }) Title.Fire(step);
        Assert.Equal((Manager.Page.Root, "won"), (Title.State, Asked));
        Ticks(1);
        Assert.False(Title.TutorialRud.Root!.Active);               // he waits until the news are read
        Confirm();
        Ticks(1);
        Assert.True(Title.TutorialRud.Root!.Active);
    }

    /// <summary>The squad's bar fills by the whole minutes that the profile counts, and what is new is taught.</summary>
    [Theory]
    [InlineData(95, 300, 0, .5f, "500")]
    [InlineData(101, 179, .9f, .1f, "200")]
    [InlineData(95, 20, .4f, .5f, "100")]
    [InlineData(95, 900, .5f, .5f, "1000")]
    public void The_result_tells_what_was_gained(uint minutes, float seconds, float from, float to, string points)
    {
        (KQMaintitleManager.backFromBattle, KQPlayerAsset.VictoryReturn) = (true, true);
        // Ten minutes make a level: 101 minutes are level 10 and .1 of the bar. 179 seconds count
        // as 2 minutes, so the bar starts at 99, or .9. Twenty seconds still count as one (94, .4,
        // 100 points), and 900 seconds count as ten (85, .5, 1000 points).
        Me.PlayTimeInMinutes = minutes;
        Me.Achievements.Remove(KQBackend.Achievement.TutorialGrenade);
        Hub.BattleResult = new() { CompletedTimeInSeconds = seconds, loots = [new(ItemId.icon_Grenade_GrenadeBasic_3)] };
        Hub.NewItemsMark.Add(Hub.BattleResult.loots[0]);
        Scenes.Open(Hub.MaintitleSceneName);
        Ticks(1);
        var page = Title.PageVictoryResult.VictoryResult!;
        Assert.Equal((Manager.Page.VictoryResult, points, $"{minutes / 10}"), (Title.State, page.Exp!.Text, page.UserLevel!.Text));
        Assert.Equal((from, to), (page.UserExpEffect!.Value, page.UserExp!.Value), (a, b) => MathF.Abs(a.Item1 - b.Item1) < .01f && MathF.Abs(a.Item2 - b.Item2) < .01f);
        // At 60 ticks a second this is a little over five seconds, enough for the effect bar to
        // reach the real one.
        Ticks(310);
        Assert.Equal(to, page.UserExpEffect.Value, .01f);
        Assert.True(Title.TutorialRud.Root!.Active);
        Assert.False(KQPlayerAsset.VictoryReturn);
    }

    [Fact]
    public void Items_tell_their_numbers()
    {
        var gun = new KQBackendDataItem(ItemId.weapon_Rifle_M16_3) { Attributes = [] };
        float Rate() => float.Parse(KQMaintitleItemDetail.GetAttibutesDictionary(gun)["Shoots Per Second"].Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture);
        var cooldown = gun.GetModelData()!.attacks[0].cooldown;
        // The rate is cut to one decimal: a cooldown of .15 gives 66.7, then 66, then 6.6.
        Assert.Equal(MathF.Floor(10 / cooldown) / 10, Rate(), .001f);
        Assert.Equal("", KQMaintitleEquipment.detailDescription(gun));
        gun.Attributes.Add(new(KQMAttribute.Group.increase_attack_speed_percent, 50));
        // Fifty percent more speed turns the 10 into 15. The wider tolerance allows one step of
        // .1, as a float just below a whole number is cut to the one before.
        Assert.Equal(MathF.Floor(15 / cooldown) / 10, Rate(), .11f);
        var speed = Hub.Model.attributes.Find(gun.Attributes[0], ItemCategory.Gun);
        Assert.DoesNotContain("Shoots Per Second", KQMaintitleItemDetail.GetAttibutesDictionary(new(ItemId.icon_Grenade_GrenadeBasic_3)).Keys);
        // 1.239 is cut to 1.23; rounding would show 1.24.
        Assert.Contains("> 1.23 <", KQMaintitleEquipment.WrappSingleAttribute(speed, 1.239f));
    }
}
