/*
 * Checks the text that Json.Write makes of a profile and what Json.Read makes of such text, both
 * strictly and forgivingly. The members of Profile each stand for a different case, among them a
 * private field, a setter with a rule and a list filled beforehand.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Tests.Engine;

/// <summary>The form in which profiles are stored and sent.</summary>
public sealed class JsonTests : WorldTest
{
    enum Hero { Rizade, Vizoro }

    sealed class Profile
    {
        [JsonProperty] readonly int secret = 7;
        int gems = 5;
        public int Gems { get => gems; set => gems = Math.Max(0, value); }
        public string? Nothing = null;
        [JsonConverter(typeof(StringEnumConverter))] public Hero Main = Hero.Vizoro;
        public Hero Other = Hero.Vizoro;
        public List<int> Numbers = [1];
        public int[] Ladder = [1, 2];
        [JsonIgnore] public int Luck = 3;
        internal int Secret => secret;
    }

    [Fact]
    public void Members_are_written_in_order_and_read_into_what_the_constructor_made()
    {
        // Public fields come first, then properties, then the marked private field; Nothing is
        // null and left out.
        Assert.Equal("""{"Main":"Vizoro","Other":1,"Numbers":[1],"Ladder":[1,2],"Gems":5,"secret":7}""", Json.Write(new Profile(), nulls: false));

        var read = Json.Read<Profile>("""{"Gems":-4,"Main":1,"Other":"Vizoro","Numbers":[2],"Ladder":[3],"Unknown":{},"Luck":9,"secret":8}""")!;
        // Gems passes through its setter, which turns -4 into 0, and Luck is ignored and stays 3.
        Assert.Equal((0, Hero.Vizoro, Hero.Vizoro, 3, 8), (read.Gems, read.Main, read.Other, read.Luck, read.Secret));
        // The list keeps its 1 and gains the 2, while the array is replaced.
        Assert.Equal([1, 2], read.Numbers);
        Assert.Equal([3], read.Ladder);

        const string bad = """{"Gems":"many","Other":0}""";
        Assert.ThrowsAny<JsonException>(() => Json.Read<Profile>(bad));
        read = Json.Read<Profile>(bad, forgiving: true)!;
        // The bad value leaves Gems at 5, and reading goes on to Other.
        Assert.Equal((5, Hero.Rizade), (read.Gems, read.Other));
        Assert.Single(Logged);
    }
}
