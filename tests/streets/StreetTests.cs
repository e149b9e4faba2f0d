/*
 * Checks the planning of streets and the reading of district texts, without drawing anything. A
 * StreetPlan takes a district, a seed, a length and any number of wishes, and its Layout holds the
 * resulting houses, things and obstacles that the tests compare. Mistakes have to surface as
 * exceptions: ArgumentException for a wish, FormatException with a helpful message for a
 * district's text.
 */
using Art.Drawings;
using Theatre.Streets;
using Theme = Art.Streets.Theme;

namespace Tests.Streets;

public class StreetTests
{
    [Fact]
    public void Each_thing_and_each_prop_can_be_painted()
    {
        // Sorted keys are compared, so the order of entries is free but a name missing on either
        // side fails.
        Assert.Equal(ThingSize.All.Keys.Order(), Things.All.Keys.Order());
        Assert.Equal(PropPictures.All.Keys.Order(), PropPainters.All.Keys.Order());
    }

    [Fact]
    public void The_same_plan_gives_the_same_street_and_another_seed_another_one()
    {
        // Turns houses and things into text, one per line, so that two plans can be compared by
        // content.
        static string Facts(StreetPlan plan) => string.Join('\n', plan.Layout.Houses) + string.Join('\n', plan.Layout.Things);
        Assert.Equal(Facts(new("hell", 5, 90, "stall*3")), Facts(new("hell", 5, 90, "stall*3")));
        Assert.NotEqual(Facts(new("hell", 5, 90, "stall*3")), Facts(new("hell", 6, 90, "stall*3")));
    }

    [Fact]
    public void Only_what_is_wished_into_the_way_stands_in_the_way()
    {
        // Without wishes no district may put an obstacle into the way, even on a long street.
        Assert.All(District.Names, name => Assert.Empty(new StreetPlan(name, 3, 300).Layout.Obstacles));
        var layout = new StreetPlan("sunset", 7, 150, "policecar@62,3", "barrier@70", "hydrant@30,-1.7", "-scooter", "shop=名字|小字|coin@30", "gap@40").Layout;
        // Barrier and hydrant were wished for too, but of the three only the car, placed at depth
        // 3, counts as an obstacle.
        var car = Assert.Single(layout.Obstacles);
        Assert.Equal(("policecar", 62, 3), (car.Name, car.X, car.Z));
        Assert.DoesNotContain(layout.Things, t => t.Name == "scooter");
        // Houses stand in a row and can't be placed exactly, so less than 6 to either side of the
        // wished place will do. The bars belong to the sign; only the part after @ is the place.
        Assert.Contains(layout.Houses, h => h.Sign == "名字|小字|coin" && MathF.Abs(h.X - 30) < 6);
        Assert.Contains(layout.Houses, h => h.Kind == "gap" && MathF.Abs(h.X - 40) < 6);
    }

    /// <summary>
    /// An unknown thing, a place left empty after @ and an unknown district. Layout is read inside
    /// the lambda, so the refusal may come from the constructor or from the layout.
    /// </summary>
    [Theory]
    [InlineData("sunset", "castle@30")]
    [InlineData("sunset", "stall@")]
    [InlineData("moon", "stall")]
    public void A_wish_that_no_street_can_fulfil_is_refused(string district, string wish) => Assert.Throws<ArgumentException>(() => new StreetPlan(district, 1, 50, wish).Layout);

    /// <summary>
    /// Where a line number is expected it counts from 1, and a near miss gets a suggestion. The
    /// last text has no wrong line but is incomplete, which is an error as well.
    /// </summary>
    [Theory]
    [InlineData("line #102030\nlamps many", "2: there is no \"lamps\"")]
    [InlineData("neon bright", "1: neon: \"bright\" is no number")]
    [InlineData("sun high\nskyline tower:2 castle", "2: skyline: there is no \"castle\", only tower")]
    [InlineData("skyline towr", "there is no \"towr\", perhaps \"tower\"")]
    [InlineData("yard rac:3", "1: yard: there is no \"rac\", perhaps \"car\"")]
    [InlineData("skyline tower:-2", "the weight of tower can't be -2")]
    [InlineData("skyline tower eco", "1: skyline: one word")]
    [InlineData("neon 1", "says nothing of")]
    public void A_mistake_in_the_text_of_a_district_says_where_it_is(string text, string complaint)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, text);
        Assert.Contains(complaint, Assert.Throws<FormatException>(() => SourceFields.Read<Theme>("moon", file, (_, value) => Art.Pen.Hue.Parse(value))).Message);
        File.Delete(file);
    }
}
