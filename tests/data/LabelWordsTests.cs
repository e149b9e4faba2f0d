/*
 * Checks how `LabelWords.Of` turns the Chinese labels and internal codes of the game into what a
 * player reads. The language is not an argument but a setting on the shared `Brivor.Instance`, so
 * each test sets it before asking. Labels come back unchanged in Traditional Chinese, while codes
 * are replaced there too.
 */
using Tests.Engine;

namespace Tests.Data;

public sealed class LabelWordsTests : WorldTest
{
    [Theory]
    [InlineData("<icon=check> 購買", "<icon=check> Buy")]                          // the sign stays
    [InlineData("版本 1.0.0", "Version 1.0.0")]
    [InlineData("確認以5金幣解鎖Vodi？", "Unlock Vodi for 5 coins?")]              // English has another order
    [InlineData("成功切換至老兵！", "Difficulty: Veteran!")]                        // what fills a gap is said in English, too
    [InlineData("老兵小隊", "老兵's squad")]                                        // but not what a player calls himself
    [InlineData("未註冊帳號使用您的英雄作為小夥伴，點擊領取金幣一個！", "Unregistered took your hero along. Click for a coin!")]
    [InlineData("沒有新消息。\n特工也是要休息的。", "No news.\nAgents need a rest, too.")]
    [InlineData("商店 沒有人翻譯過", "商店 沒有人翻譯過")]                          // half a translation is worse than none
    public void Labels_speak_English(string text, string said)
    {
        Brivor.Instance.language = Brivor.Language.English;
        Assert.Equal(said, LabelWords.Of(text));
        Brivor.Instance.language = Brivor.Language.TraditionalChinese;
        Assert.Equal(text, LabelWords.Of(text));
    }

    [Fact]
    public void Who_has_no_language_of_his_own_reads_English_of_every_thing()
    {
        // German stands for a language without texts of its own, for which `LabelWords.Of` falls
        // back to English.
        Brivor.Instance.language = Brivor.Language.German;
        foreach (var item in Brivor.Instance.Model.inventory)
        {
            // Empty texts are dropped first, or two of them would count as a repeated sentence
            // below.
            string[] said = [.. new[] { item.ShownName(), item.ShownDescription(), item.SpecialFeature }.Where(text => text != "").Select(LabelWords.Of)];
            // The range spans the common Chinese characters, so a single one left over fails the
            // item.
            Assert.All(said, text => Assert.DoesNotMatch("[\u3400-\u9fff]", text));
            Assert.Distinct(said);                                  // nor the same sentence twice
        }
    }

    /// <summary>
    /// A code counts only in its full form: "DarkZone03" loses its leading zero and becomes "Dark
    /// Zone 3", while "DarkZones" has no number and stays as it is in both languages.
    /// </summary>
    [Theory]
    [InlineData("DarkZone03 - 兄貴警察", "暗區 3 - 兄貴警察", "Dark Zone 3 - The Muscle Cops")]
    [InlineData("ULTRA - 究極：索洛立", "究極：索洛立", "Ultra: Zorori")]
    [InlineData("ReloadSuitBuff", "填彈套裝", "Reload Set")]
    [InlineData("SuitAttackSpeed ×2", "攻速套裝 ×2", "Attack Speed Set ×2")]        // twice at once
    [InlineData("DarkZones", "DarkZones", "DarkZones")]
    public void Nobody_reads_codes(string text, string chinese, string english)
    {
        Brivor.Instance.language = Brivor.Language.TraditionalChinese;
        Assert.Equal(chinese, LabelWords.Of(text));
        Brivor.Instance.language = Brivor.Language.English;
        Assert.Equal(english, LabelWords.Of(text));
    }
}
