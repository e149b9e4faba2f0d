using Art.Effects;
using Art.Streets;
using SkiaSharp;
using Theatre.Effects;
using Theatre.Streets;
using Workbench.Sheets;

namespace Workbench;

/// <summary>Looks for <see cref="Flashes"/> without a window: in a street by night effects come again and again, all over a crowd.</summary>
public sealed class EffectFlashes
{
    const int Width = 80, Height = 45, Every = 2;
    const float StreetX = 62;                                       // where the crowd stands

    readonly EffectBook book;
    readonly SpriteAtlas atlas;
    readonly StreetShot camera = new(StreetX, Width, Height);
    readonly SKImage street;

    public EffectFlashes(EffectBook book)
    {
        this.book = book;
        atlas = new(book.Sprites);
        street = camera.Paint(new Street(new StreetPlan("night", 7, 120)));
    }

    /// <param name="pause">Ticks from one to the next.</param>
    /// <param name="turns">They come in turn.</param>
    /// <returns>What could make people ill.</returns>
    public unsafe string? Danger(int pause, float seconds, params Effect[] turns)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var pixels = surface.PeekPixels();
        var (stage, shot, flashes) = (new LiveEffects(book), new EffectShot(atlas, camera), new Flashes(Every));
        for (var tick = 0; tick < seconds * 60; tick++)
        {
            var number = tick / pause;
            var effect = turns[number % turns.Length];
            if (tick % pause == 0) stage.Spawn(effect.Name, new(StreetX + number * 7 % 11 * .3f - 1.5f, effect.Up, 1 + number * 5 % 7 * .4f));
            stage.Advance();
            if (tick % Every != 0) continue;
            surface.Canvas.DrawImage(street, 0, 0, SKSamplingOptions.Default);
            shot.Draw(surface.Canvas, stage.Draw());
            surface.Canvas.Flush();
            flashes.Add(new Raylib_cs.Image { Data = (void*)pixels.GetPixels(), Width = Width, Height = Height });
        }
        return flashes.Dangerous ? $"{string.Join(" and ", turns.Select(effect => effect.Name))}: {flashes}" : null;
    }
}
