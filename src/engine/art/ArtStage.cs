using System.Numerics;
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>
/// What the painters of one picture share. Heights run from 0 at the top to 1 at the bottom, widths in the same unit.
/// </summary>
internal sealed class ArtStage
{
    public ArtStage(SKCanvas canvas, SKSize size, ArtRecipe recipe)
    {
        var width = size.Width / size.Height;
        Height = size.Height;
        Canvas = canvas;
        Width = width;
        Recipe = recipe;
        Second = recipe.Second ?? recipe.First;
        var random = ArtRandom.For(recipe.Seed, 0);
        Horizon = random.Range(0.5f, 0.62f);
        SunRadius = random.Range(0.075f, 0.15f);
        Sun = new Vector2(width * (0.5f + random.Range(0.13f, 0.33f) * (random.Chance(0.5f) ? 1 : -1)), random.Range(0.16f, 0.36f));
        IsEclipsed = random.Chance(0.3f);

        if (recipe.Kind == ArtKind.Avatar)
        {
            // A halo behind the head.
            Sun = new Vector2(width / 2, 0.44f);
            SunRadius = 0.36f;
            Horizon = 0.85f;
        }
    }

    public SKCanvas Canvas { get; }

    public ArtKind Kind => Recipe.Kind;

    public float Width { get; }

    /// <summary>The height in the units of the caller's canvas: how much detail is worth its time.</summary>
    public float Height { get; }

    public ArtRecipe Recipe { get; }

    public ArtColors Second { get; }

    public float Horizon { get; }

    public Vector2 Sun { get; }

    public float SunRadius { get; }

    public bool IsEclipsed { get; }

    /// <summary>The way to the light from a place; z points at the one who looks.</summary>
    public Vector3 LightOn(Vector2 place)
    {
        var way = Sun - place;

        return way.Length() > 0.12f ? new Vector3(way, 0.3f) : new Vector3(0.3f, -0.25f, 0.3f);
    }

    /// <summary>The tones at a place: of the first colour on the left, of the second on the right.</summary>
    public Tones TonesAt(float x)
    {
        var t = Math.Clamp((x / Width - 0.25f) * 2, 0, 1);
        t = t * t * (3 - 2 * t);

        return Tones.Mix(new Tones(Recipe.First), new Tones(Second), t);
    }
}
