namespace Tests.Library;

public class GaugeTests
{
    /// <summary>Health bars clamp whenever a gauge tells of a change; one that never came to rest ended the game.</summary>
    [Theory]
    [InlineData(100, 70)]
    [InlineData(50, 50)]
    [InlineData(-5, 0)]
    public void A_gauge_comes_to_rest_within_its_ends_even_when_they_are_the_wrong_way_round(float max, float rest)
    {
        var gauge = new MivolRadioData { max = max };
        gauge.onChange += changed => changed.clamp();
        gauge.value = 70;
        Assert.Equal(rest, gauge.value);
    }
}
