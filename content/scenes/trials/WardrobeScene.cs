using static KQBackend.Achievement;

namespace Content.Scenes.Trials;

/// <summary>The title for somebody who has played for long: hundreds of items, all heroes, friends and gems.</summary>
static class WardrobeScene
{
    const int Items = 300, Newest = 4;

    public static void Build()
    {
        var hub = Brivor.Instance;
        hub.DevelopMode = true;
        _ = hub.Backend;                                            // brings the development profile
        KQMaintitleManager.backFromBattle = true;
        hub.LuckCounterStartTime = Clock.Now;
        hub.SaveLuckTime();
        var me = hub.UserData;
        (me.gems, me.money) = (320, 128900);
        foreach (var mark in (ReadOnlySpan<KQBackend.Achievement>)[VodiUnlocked, VideroUnlocked]) me.Achievements.Remove(mark);
        // Every few rows of the catalogue: something of everything.
        var catalogue = hub.Model.inventory.Where(model => model.slot != ItemCategory.None && model.sprite != null).ToArray();
        for (var i = 0; i < Items; i++)
        {
            var item = new KQBackendDataItem(catalogue[i * 7 % catalogue.Length].id) { Level = 1 };
            item.GenerateRandomAttributes([]);
            me.Inventory.Add(item);
        }
        // And the last ones of the table, for whoever has just written one.
        foreach (var row in Sheet.Weapon.Instance.Rows.DistinctBy(row => row._itemid).TakeLast(Newest)) me.Inventory.Add(new KQBackendDataItem(row._itemid) { Level = 1 });
        foreach (var item in hub.NewItemsMark.Skip(12).ToArray()) hub.NewItemsMark.Remove(item);
        hub.Rank.AddRange(me.Relationships);
        MainTitleUI.Build();
    }
}
