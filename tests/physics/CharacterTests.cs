/*
 * Checks how a Character moves: falling, sliding, climbing, and being blocked or let through by
 * others. Tests call Move with the step for one tick and read back Grounded, the returned Sides
 * and the position. A walker of radius .4 and height 1.8 stands at .9, and the expected positions
 * follow from that. Fall adds gravity and a world tick for the tests about falling.
 */
using static Tests.PhysicsTests.Street;

namespace Tests.PhysicsTests;

public class CharacterTests
{
    const float Step = 1 / 60f;
    public CharacterTests() => Open();

    /// <summary>Gravity as walking units apply it: only in the air, and slowing down.</summary>
    static void Fall(Character it, ref float speed)
    {
        // The speed is kept on the ground, not set to zero, so Move still presses down a little
        // and Grounded can be found again.
        if (!it.Grounded) speed = (speed + Physics.Gravity.Y * Step) * .97f;
        it.Move(new(0, speed * Step, 0));
        World.Tick();
    }

    [Fact]
    public void The_tiniest_step_down_finds_the_ground()
    {
        var hero = Walker("hero", new(0, .9f, 0));
        var speed = 0f;
        // This first fall leaves a speed of about -.16, so each later step goes down by less than
        // .003.
        Fall(hero, ref speed);
        for (var i = 0; i < 600; i++)
        {
            Fall(hero, ref speed);
            Assert.True(hero.Grounded, $"tick {i}");
        }
        Assert.Equal(.9f, hero.Transform.Position.Y, .01f);
        speed = 10;
        Fall(hero, ref speed);
        Assert.False(hero.Grounded);
        for (var i = 0; i < 300 && !hero.Grounded; i++) Fall(hero, ref speed);
        Assert.True(hero.Grounded);
        Assert.Equal(.9f, hero.Transform.Position.Y, .01f);
    }

    [Fact]
    public void A_character_slides_along_walls_and_never_goes_through()
    {
        Box("wall", new(3, 2, 0), new(1, 4, 10));
        var hero = Walker("hero", new(0, .9f, 0));
        for (var i = 0; i < 60; i++)
        {
            hero.Move(new(4 * Step, -.002f, 4 * Step));
            Assert.True(hero.Grounded);
        }
        // The wall's face is at 2.5, less the radius of .4; the way along z stays whole.
        Assert.Equal(2.1f, hero.Transform.Position.X, .02f);
        Assert.Equal(4, hero.Transform.Position.Z, .05f);
        // A single step of 60 would end far behind the wall, so the way between has to be checked.
        Assert.True(hero.Move(new(60, 0, -4)).HasFlag(Sides.Around));
        Assert.True(hero.Transform.Position.X < 2.2f);

        Box("ceiling", new(0, 3.5f, -8), new(2, 1, 2));
        hero.Transform.Position = new(0, .9f, -8);
        var sides = Sides.None;
        for (var i = 0; i < 60 && sides == Sides.None; i++) sides = hero.Move(new(0, .1f, 0));
        Assert.Equal(Sides.Above, sides);
        // The ceiling's underside is at 3, and half the height is .9.
        Assert.Equal(2.1f, hero.Transform.Position.Y, .02f);

        hero.Enabled = false;
        // A character that is switched off ignores Move.
        hero.Move(Vector3.UnitX);
        Assert.Equal(0, hero.Transform.Position.X);
    }

    [Fact]
    public void A_crowd_presses_nobody_through_the_walls()
    {
        Box("houses", new(0, 2, 3), new(40, 4, 2));
        Box("end", new(-3, 2, 0), new(2, 4, 40));
        var hero = Walker("hero", new(-1.4f, .9f, 1.4f));
        var crowd = Enumerable.Range(0, 8).Select(i => Walker($"enemy {i}", new(-1 + i % 3 * .1f, .9f, 1 - i / 3 * .1f), Layers.CharacterEnemy)).ToArray();
        // One wide enemy overlaps the hero deeply while he stands in the corner.
        crowd[0].Radius = 1.2f;
        for (var i = 0; i < 240; i++)
        {
            // They walk as a crowd does, whoever stands there.
            foreach (var enemy in crowd) enemy.Transform.Position = Vector3.Lerp(enemy.Transform.Position, hero.Transform.Position, .05f);
            hero.Move(new(MathF.Sin(i) * .08f, -.01f, MathF.Cos(i * .7f) * .08f));
            var at = hero.Transform.Position;
            // The walls allow -1.6 and 1.6, with .05 to spare; the height limit catches a hero
            // squeezed up onto the others.
            Assert.True(at.X > -1.65f && at.Z < 1.65f && at.Y < 1.2f, $"tick {i}: {at}");
        }
    }

    [Fact]
    public void Who_is_thrown_on_somebody_s_head_comes_down_to_the_street()
    {
        Walker("hero", new(0, .9f, 0));
        var enemy = Walker("enemy", new(.05f, 4, 0), Layers.CharacterEnemy);
        var speed = 0f;
        // The loop ends at the first Grounded, so counting the hero's head as ground would leave
        // the enemy at about 2.7 and not at .9.
        for (var i = 0; i < 120 && !enemy.Grounded; i++) Fall(enemy, ref speed);
        Assert.True(enemy.Grounded);
        Assert.Equal(.9f, enemy.Transform.Position.Y, .01f);
    }

    [Theory]
    [InlineData(.1f, true)]
    [InlineData(.2f, true)]
    [InlineData(.3f, true)]
    [InlineData(.4f, false)]
    public void Kerbs_are_climbed_and_walls_are_not(float height, bool climbed)
    {
        Box("kerb", new(5, height / 2, 0), new(4, height, 40));
        var hero = Walker("hero", new(0, .9f, 0));
        // Two seconds at 3 make 6, past x = 5 if the kerb's edge at 3 is climbed; otherwise the
        // hero stops at 2.6.
        for (var i = 0; i < 120; i++) hero.Move(new(3 * Step, -.05f, 0));
        Assert.Equal(climbed, hero.Transform.Position.X > 5);
        Assert.Equal(climbed ? .9f + height : .9f, hero.Transform.Position.Y, .01f);
    }

    [Theory]
    [InlineData(Layers.CharacterHero, Layers.CharacterEnemy, true)]
    [InlineData(Layers.CharacterHero, Layers.CharacterEnemyThrough, false)]
    [InlineData(Layers.CharacterHero, Layers.CharacterHero, false)]
    public void Enemies_stand_in_the_hero_s_way_unless_they_let_him_through(int mover, int other, bool blocked)
    {
        Walker("other", new(2, .9f, 0), other);
        var hero = Walker("hero", new(0, .9f, 0), mover);
        for (var i = 0; i < 60; i++) hero.Move(new(4 * Step, -.003f, 0));
        // Two radii of .4 before x = 2 give 1.2; unblocked, one second at 4 gives 4.
        Assert.Equal(blocked ? 1.2f : 4, hero.Transform.Position.X, .01f);
    }
}
