/*
 * Places what stands before the houses. Furnish goes through the layout's things, then wires,
 * pigeons and the near frame; all four steps can draw from the shared chance, so their order
 * decides what the later ones look like. Put stands a picture from PictureOf, lays its shadow and
 * adds fire, halo and pool where the thing has them. Flames and pigeons are hung as several
 * pictures in one place, whose motions take turns.
 */
using System.Numerics;
using Theatre.Streets;
namespace Art.Streets;

/// <summary>What stands on the pavement and the road, with its shadow and its light.</summary>
public sealed partial class Street
{
    void Furnish()
    {
        foreach (var thing in layout.Things) Put(thing);
        Wires();
        Pigeons();
        Frame();
    }

    /// <summary>Things near the eye go by faster than the fight: that makes the street deep.</summary>
    void Frame()
    {
        const float Near = -2.2f;                                   // there the ground lies just below the picture
        var picture = studio.Paint("near", "things", 0, 0, Foreground.Width, Foreground.Height, 130, 1, Foreground.All[Theme.Near], trim: true);
        for (var x = chance.Between(2, 6); x < Length; x += Foreground.Width + chance.Between(2, 8)) Stand(picture, x, 0, Near);
    }

    /// <summary>Somebody is always there, also before the first hero has come.</summary>
    void Pigeons()
    {
        for (var x = 17f; x < Length; x += chance.Between(9, 16))
            for (var bird = 0; bird < 3; bird++)
            {
                // The draws for a bird come before the test below, so a thing in its way removes
                // that bird without changing the others.
                float at = x + bird * .95f + chance.Between(-.25f, .25f), z = 6.1f + bird % 2 * .12f, pace = chance.Between(.5f, 1.1f), phase = chance.Between(0, 1);
                var left = chance.Maybe(.5f);
                if (layout.Things.Any(thing => MathF.Abs(thing.X - at) < thing.Size.Width / 2 + .4f) || layout.Lamps.Any(lamp => MathF.Abs(lamp - at) < .6f)) continue;
                foreach (var pecks in new[] { false, true })
                {
                    var picture = studio.Paint($"pigeon{pecks}{left}", "things", -.5f, -.06f, .5f, .6f, ThingDensity, 1, ink => ink.At(0, 0, () => Houses.Pigeon(ink, pecks), .78f, 0, left));
                    // Both poses hang in one place half a turn apart, so that one shows while the
                    // other is hidden.
                    Stand(picture, at, 0, z, new Motion(Movement.Blink, pace, phase + (pecks ? .5f : 0)));
                }
                Shade(at, z - .03f, .3f, .14f);
            }
    }

    Picture PictureOf(string name, int variant)
    {
        var size = ThingSize.All[name];
        // name needs an entry in both tables. The seed mixes variant and length of name: variant 2
        // of a five-letter name gives 19.
        return studio.Paint($"{name}.{variant}", "things", -size.Width / 2 - .1f, -.12f, size.Width / 2 + .1f, size.Height + .12f, ThingDensity, variant * 7 + name.Length, Things.All[name].Draw, trim: true);
    }

    /// <summary>
    /// Under a low sun the picture is hung once more, flat on the ground: with a top of 2 its upper
    /// edge lies .7 to the left and 1.6 nearer.
    /// </summary>
    void Put(Thing thing)
    {
        var (x, z) = (thing.X, thing.Z);
        var picture = PictureOf(thing.Name, thing.Variant);
        Stand(picture, x, 0, z);
        Shade(x, z - .05f, thing.Size.Width * .62f, .34f);
        // A low sun: the same picture as a long shadow.
        if (Theme.LowSun) Hang(picture, new(x + picture.Left, .003f, z), new(picture.Width, 0, 0), new(-.35f * picture.Top, 0, -.8f * picture.Top), Front + .03f, new Hue(Theme.Line.R * .3f, 0, Theme.Line.B * .3f, .16f));

        var look = Drawings.Things.All[thing.Name];
        foreach (var fire in look.Fires) Burn(x + fire.X, fire.Y, z + .01f, fire.Size);
        if (look.Light is not { } light) return;
        var colour = light.Colour ?? Theme.Glow;
        // A thing with fire pulses, whatever motion its light has. Halo, bulb and pool share the
        // motion so that they change together.
        var motion = look.Fires.Length > 0 ? new Motion(Movement.Pulse, 2.3f, chance.Between(0, 1)) : light.Motion;
        Halo(x + light.X, light.Y, z, light.Radius, colour.Fade(LampPool * .62f), motion);
        if (ByDay) Halo(x + light.X, light.Y, z, light.Radius * .2f, colour.Fade(.7f), motion);     // the bulb itself, which is painted as the day shows it
        Pool(x + light.X, z - 1, light.Radius * 1.2f, 1.3f, colour.Fade(LampPool * .42f), motion);
    }

    /// <summary>Four pictures that take turns.</summary>
    void Burn(float x, float y, float z, float size)
    {
        const int Frames = 4;
        const float Speed = 9;
        for (var frame = 0; frame < Frames; frame++)
        {
            // The loop has one frame variable for all rounds; a copy keeps the right number even
            // if the picture is painted later.
            var number = frame;
            var picture = studio.Paint("flame" + frame, "things", -.6f, -.1f, .6f, 1.2f, ThingDensity, frame, ink => Things.Flame(ink, number / (float)Frames));
            Hang(picture, new(x - .6f * size, y - .1f * size, z), new(1.2f * size, 0, 0), new(0, 1.3f * size, 0), z, motion: new(Movement.Frame, Speed, frame, Frames));
        }
    }

    void Wires()
    {
        if (Theme.WireHeight == 0) return;
        const float Painted = 13, Hangs = 1.6f, Above = .2f;
        var wire = studio.Paint("wire", "things", 0, -Hangs, Painted, Above, 60, 2, ink => Things.Wire(ink, Painted));
        var light = Theme.Wires == "cables" || !layout.HasPower ? null : studio.Paint("wire light", "things", 0, -Hangs, Painted, Above, 60, 2, ink => Things.WireLight(ink, Painted));
        foreach (var (from, to) in layout.Lamps.Zip(layout.Lamps.Skip(1)))
        {
            // Lamps 30 or more apart and pairs with the landmark between them get no wire; a wire
            // at 6 or lower is left out in four of ten cases, and only there is chance asked.
            if (to - from >= 30 || from < LandmarkX && to > LandmarkX || Theme.WireHeight <= 6 && !chance.Maybe(.6f)) continue;
            Vector3 corner = new(from, Theme.WireHeight - Hangs, 6.25f), along = new(to - from, 0, 0), up = new(0, Hangs + Above, 0);
            Hang(wire, corner, along, up, 6.3f);
            // Sorts just before the wire. By day the light waits for the dark; otherwise it is not
            // held back.
            if (light != null) Hang(light, corner, along, up, 6.29f, glows: true, onlyInTheDark: ByDay);
        }
    }
}
