namespace vrk.engine.art;

/// <summary>Where things are in a picture of height 1.</summary>
/// <param name="Center">The middle of what the picture shows.</param>
/// <param name="Size">How far that reaches from there.</param>
internal readonly record struct ArtComposition(float Horizon, Vector2 Sun, float SunRadius, Vector2 Center, float Size)
{
    // What always has the sun or the moon right behind it.
    private static readonly string[] haloed = ["legendary", "stone"];

    public static ArtComposition Of(ArtRecipe recipe, float width)
    {
        var random = ArtRandom.For(recipe.Seed, 0);
        var middle = width / 2;
        var side = random.Chance(0.5f) ? 1 : -1;
        var horizon = random.Range(0.5f, 0.62f);
        var sun = new Vector2(middle + side * width * random.Range(0.13f, 0.33f), random.Range(0.16f, 0.36f));
        var sunRadius = random.Range(0.075f, 0.15f);
        var size = random.Range(0.36f, 0.48f);

        // What stands there makes room for the sun.
        var aside = new ArtComposition(horizon, sun, sunRadius, new Vector2(middle - side * random.Range(0, 0.1f), 1 - size), size);
        var behind = aside with { Sun = new Vector2(middle, 1 - size * 1.25f), SunRadius = random.Range(0.27f, 0.33f), Center = new Vector2(middle, 1 - size) };
        var scene = random.Chance(0.2f) || recipe.Words.Any(haloed.Contains) ? behind : aside;

        return recipe.Kind switch
        {
            _ when recipe.IsAlone => aside with { Center = new Vector2(middle, 0.5f), Size = recipe.Kind == ArtKind.Avatar ? 0.42f : 0.6f },
            ArtKind.Avatar => behind with { Horizon = 0.85f, Sun = new Vector2(middle, 0.3f), Center = new Vector2(middle, 0.5f), Size = 0.52f },
            ArtKind.Spell => aside with { Center = new Vector2(middle, 0.48f), Size = Math.Min(size * 0.8f, width * 0.38f) },
            ArtKind.Background => scene with { Center = new Vector2(middle, 0.5f) },
            _ => scene,
        };
    }
}
