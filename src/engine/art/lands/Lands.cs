/*
 * Chooses the land of a picture from its recipe. Wet words come first, then wooded ones if the lot
 * allows, and otherwise the lot picks from the five entries of the first colour.
 */
namespace vrk.engine.art.lands;

/// <summary>Every colour has its country, and some words bring their own.</summary>
internal static class Lands
{
    private static readonly string[] wet =
        ["sea", "lake", "water", "waters", "tide", "pond", "puddle", "drowned", "guest", "lurker", "heron", "frog"];

    private static readonly string[] wooded = ["root", "roots", "wood", "spring", "gardener", "druid", "spider", "owl", "strider"];

    public static Land Of(ArtRecipe recipe, ref ArtRandom random)
    {
        // Drawn before the words are looked at, so that each way out has used one number. Both
        // bounds can come up, so each list below needs five entries.
        var lot = random.Whole(0, 4);

        if (recipe.Words.Any(wet.Contains))
        {
            return Land.Sea;
        }

        // With a lot of 0 or 1 wooded words do not count, and the colour's first two entries
        // decide: Fire then gives mountains.
        if (recipe.Words.Any(wooded.Contains) && lot > 1)
        {
            return Land.Wood;
        }

        // A repeated entry is a greater chance.
        ReadOnlySpan<Land> country = recipe.First switch
        {
            var color when color == ArtColors.Fire => [Land.Mountains, Land.Mountains, Land.Ruins, Land.Dunes, Land.Mountains],
            var color when color == ArtColors.Time => [Land.Dunes, Land.Dunes, Land.Ruins, Land.Mountains, Land.Dunes],
            var color when color == ArtColors.Justice => [Land.Wood, Land.Mountains, Land.Ruins, Land.Mountains, Land.Ruins],
            var color when color == ArtColors.Primal => [Land.Sea, Land.Sea, Land.Wood, Land.Mountains, Land.Mountains],
            var color when color == ArtColors.Shadow => [Land.Wood, Land.Ruins, Land.Sea, Land.Mountains, Land.Wood],
            _ => [Land.Mountains, Land.Ruins, Land.Dunes, Land.Sea, Land.Ruins],
        };
        return country[lot];
    }
}
