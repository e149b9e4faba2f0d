/*
 * Checks that objects which start to twinkle at different times still switch their views together,
 * and that they do so at a slow pace.
 */
using Tests.Engine;

namespace Tests.Library;

public class BlinkTests : WorldTest
{
    [Fact]
    public void Whoever_begins_to_blink_later_blinks_with_the_others_and_slowly()
    {
        var views = new List<View>();
        var turns = new List<int>();
        for (var (tick, shown) = (0, true); tick < 110; tick++)
        {
            // Five corpses join, at ticks 0, 7, 14, 21 and 28, so they'd fall out of step if each
            // counted from its own start.
            if (tick % 7 == 0 && tick < 30)
            {
                var it = new SceneObject("corpse");
                views.Add(it.Add<SpriteView>());
                it.Add<MivolFxTwinkleRenderer>(f => f.rdr = views[^1]).start();
            }
            Ticks(1);
            Assert.Single(views.Select(view => view.Enabled).Distinct());
            if (views[0].Enabled != shown) turns.Add(tick);
            shown = views[0].Enabled;
        }
        Assert.InRange(turns.Count, 6, 11);
    }
}
