/*
 * Holds a hero inside and outside a trigger zone and follows the mark, whose clip of three seconds
 * grows it evenly from 1 to 2, and the event that is raised once the wait is over.
 */
using Tests.PhysicsTests;

namespace Tests.Battle;

public sealed class ZoneTests : HeroBattle
{
    [Fact]
    public void Who_leaves_the_chickens_too_early_begins_anew()
    {
        var hero = Hero();
        var told = 0;
        ChickenTrigger.Triggerevent += (_, _) => told++;
        var mark = new SceneObject("mark").Add<Animator>(a => a.Clips = new AnimatorClips("mark").State("rest", 1).State("Wait", 3, s => s.Scale("", 1, 2, ease: Ease.Even)));
        Street.Box("zone", new(10, 1, 0), new(2, 4, 8), trigger: true).Object.Add<ChickenTrigger>(c => c.anim = mark);

        void Stay(float x, float seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                Put(hero, new(x, hero.Position.Y, 0));
                Ticks(1);
            }
        }

        Stay(10, 2);
        // Two of three seconds: 1 + 2/3.
        Assert.Equal(1.66f, mark.Transform.LocalScale.X, .1f);
        Stay(0, 1);
        Assert.Equal((1, false), (mark.Transform.LocalScale.X, mark.Enabled));
        // Had the first two seconds counted, 4.8 would have been enough.
        Stay(10, 2.8f);
        Assert.Equal(0, told);
        Stay(10, .5f);
        // About 18 ticks lie beyond the third second, and the event comes repeatedly during them.
        Assert.InRange(told, 5, 30);
        Stay(0, 1);
        Assert.Equal(2, mark.Transform.LocalScale.X, .1f);
    }
}
