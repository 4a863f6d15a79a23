namespace vantrel.collection;

/// <summary>What players write to find cards or decks.</summary>
public static class ArchetypeSearchData
{
    private static readonly char[] spaces = [' ', '\r', '\n'];

    /// <summary>The single words, in small letters.</summary>
    public static string[] SplitSearch(string query) => query.Trim().ToLower(TextLocalization.CurrentCultureInfo)
        .Split(spaces, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
