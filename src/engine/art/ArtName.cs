namespace vrk.engine.art;

/// <summary>
/// Reads the names that say all about a picture: "unit/fire-time/1-7" is a unit in two colours, made from the last part. More words
/// may follow that say what it shows: "unit/fire/1-10/kiln-hound-beast".
/// </summary>
internal static class ArtName
{
    /// <returns>Whether the name is one of these.</returns>
    public static bool TryRead(string name, out ArtRecipe recipe)
    {
        recipe = default;

        if (name.Split('/') is not [var kind, var colors, { Length: > 0 } of, .. var shows] || shows.Length > 1 || !tryRead(kind, out ArtKind known))
        {
            return false;
        }

        var shades = colors.Split('-');

        if (!tryRead(shades[0], out ArtColor first) || !tryRead(shades[^1], out ArtColor last))
        {
            return false;
        }

        recipe = new ArtRecipe(
            ArtRecipe.SeedOf(of), known, ArtColors.Of(first), shades.Length > 1 ? ArtColors.Of(last) : null, string.Join('-', [of, .. shows]));
        return true;
    }

    /// <summary>Only words: the parser would take numbers as well.</summary>
    private static bool tryRead<T>(string word, out T value)
        where T : struct, Enum
    {
        value = default;
        return word.Length > 0 && char.IsAsciiLetter(word[0]) && Enum.TryParse(word, ignoreCase: true, out value);
    }
}
