/*
 * Maps the name of a street thing to its measures, in one table that is filled once and read by
 * key. The words in a district's Props and its Lamp are keys here, so a new word there needs an
 * entry too. PropPictures.Find makes sprites from the width and height and leaves the depth out.
 */
namespace Engine.Streets;

/// <summary>Sizes in metres of everything that can stand in a street: the picture is as wide and high, a body as wide and deep.</summary>
public readonly record struct ThingSize(float Width, float Height, float Depth)
{
    /// <summary>
    /// Keys must be in lower case: the dictionary compares them exactly, and PropPictures.Find
    /// lowers the name before it asks. It asks here before its own table, so a key in both gets
    /// this size when the path names no state. It adds .2 to each side: "Props/hydrant", .7 by 1
    /// here, becomes a sprite of .9 by 1.2.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, ThingSize> All = new Dictionary<string, ThingSize>
    {
        ["lamp"] = new(1.7f, 4.5f, .4f),
        ["pole"] = new(2.2f, 6.4f, .3f),
        ["lantern"] = new(1.5f, 5.3f, .4f),
        ["leaflamp"] = new(1.6f, 5.2f, .4f),
        ["torch"] = new(1, 3.6f, .3f),
        ["bin"] = new(.9f, 1.15f, .7f),
        ["hydrant"] = new(.7f, 1, .5f),
        ["cone"] = new(.6f, .85f, .5f),
        ["boxes"] = new(1.7f, 1.5f, .8f),
        ["gas"] = new(1.3f, 1.3f, .6f),
        ["plant"] = new(1, 1.5f, .7f),
        ["tree"] = new(2.8f, 4.3f, 1),
        ["deadtree"] = new(2.4f, 3.6f, .8f),
        ["bench"] = new(2, 1, .6f),
        ["jar"] = new(1.4f, 1.1f, .8f),
        ["lion"] = new(1.3f, 1.9f, 1),
        ["tomb"] = new(1.2f, 1.55f, .5f),
        ["skulls"] = new(1.3f, .9f, .7f),
        ["cauldron"] = new(1.7f, 1.9f, 1.2f),
        ["vending"] = new(1.2f, 2.1f, .8f),
        ["scooter"] = new(2.1f, 1.5f, .7f),
        ["bike"] = new(2.1f, 1.3f, .5f),
        ["car"] = new(4.3f, 1.9f, 1.7f),
        ["taxi"] = new(4.3f, 2.1f, 1.7f),
        ["policecar"] = new(4.3f, 2.1f, 1.7f),
        ["wreck"] = new(4.3f, 1.9f, 1.7f),
        ["barrier"] = new(3.2f, 1.6f, .6f),
        ["stall"] = new(3.2f, 2.65f, 1.2f),
        ["lampion"] = new(1, 1.3f, .2f),

        // What tells the place of a mission
        ["metro"] = new(3.6f, 3.3f, 1.2f),
        ["dustcart"] = new(5.2f, 2.8f, 1.8f),
        ["slide"] = new(3.6f, 2.6f, 1),
        ["recycling"] = new(2.9f, 1.4f, .7f),
        ["luggage"] = new(1.8f, 2.1f, .8f),
        ["speaker"] = new(2.2f, 2.5f, .8f),
        ["meter"] = new(.8f, 1.7f, .4f),
        ["taxistand"] = new(1.3f, 2.9f, .4f),
        ["ice"] = new(1.3f, 2.2f, .8f),
        ["flag"] = new(1.1f, 3, .4f),
    };
}
