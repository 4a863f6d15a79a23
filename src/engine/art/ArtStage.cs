using SkiaSharp;
using vrk.engine.art.lands;

namespace vrk.engine.art;

/// <summary>
/// What the painters of one picture share. Heights run from 0 at the top to 1 at the bottom, widths in the same unit.
/// </summary>
internal sealed class ArtStage
{
    // How much of the second hue the shadows take on.
    private const float shadowHue = 0.6f;

    private readonly ArtComposition composition;

    public ArtStage(SKCanvas canvas, SKSize size, ArtRecipe recipe)
    {
        Canvas = canvas;
        Height = size.Height;
        Width = size.Width / size.Height;
        Recipe = recipe;
        Second = recipe.Second ?? recipe.First;
        Place = Places.Of(recipe);
        composition = Place?.In(Width) ?? ArtComposition.Of(recipe, Width);
        var random = ArtRandom.For(recipe.Seed, 4);
        IsEclipsed = random.Chance(0.3f) || Place is { IsEclipsed: true };
        Accent = Tones.Of(ArtColors.AccentOf(recipe.First, random.Chance(0.5f)));
        Land = Lands.Of(recipe, ref random);
    }

    public SKCanvas Canvas { get; }

    public ArtKind Kind => Recipe.Kind;

    public float Width { get; }

    /// <summary>The height in the units of the caller's canvas: how much detail is worth its time.</summary>
    public float Height { get; }

    public ArtRecipe Recipe { get; }

    public ArtColors Second { get; }

    /// <summary>The second hue, in the sky and on what figures wear.</summary>
    public Vector3 Accent { get; }

    public Land Land { get; }

    /// <summary>What the whole picture shows, if it is a place.</summary>
    public Place? Place { get; }

    public Vector2 Center => composition.Center;

    public float Size => composition.Size;

    public float Horizon => composition.Horizon;

    public Vector2 Sun => composition.Sun;

    public float SunRadius => composition.SunRadius;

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
        var tones = Tones.Mix(new Tones(Recipe.First), new Tones(Second), t);

        return tones with { Deep = Vector3.Lerp(tones.Deep, Accent * 0.34f, shadowHue) };
    }
}
