namespace vantrel.collection;

/// <summary>What players write to find cards or decks.</summary>
public static class ArchetypeSearchData
{
    /// <summary>The single words, in small letters.</summary>
    public static string[] SplitSearch(string query) => query.Trim().ToLower(TextLocalization.CurrentCultureInfo)
        .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
