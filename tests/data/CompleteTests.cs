namespace Tests.Data;

public class CompleteTests
{
    public CompleteTests() => Content.Catalogue.Register();

    /// <summary>Each scene is opened and each district painted: what was forgotten shows here, not to a player.</summary>
    [Fact]
    public void Nothing_is_missing_that_a_table_scene_page_or_street_names() => Assert.Equal([], Check.Faults());
}
