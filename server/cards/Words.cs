namespace vantrel.server.cards;

/// <summary>The words that cards use.</summary>
internal sealed record Words(
    IReadOnlyDictionary<string, Keyword> Keywords,
    IReadOnlyDictionary<string, GameTerm> Terms,
    IReadOnlyDictionary<string, Subtype> Subtypes)
{
    /// <summary>The words that the client knows for each purpose, in order, by its names for them.</summary>
    public required IReadOnlyDictionary<string, string[]> Contexts { get; init; }

    /// <summary>
    /// Under which clients find what explains them, without the variants for single cards. Two words of one name, such as a keyword and what is
    /// left of it once it has done its work, have the first one's.
    /// </summary>
    public IEnumerable<string> ExplanationKeys => Texts.Keys
        .Where(static key => key.StartsWith("hanger.gameterms.", StringComparison.Ordinal) && key.EndsWith(".description", StringComparison.Ordinal))
        .DistinctBy(key => Texts[key].Split('\n')[0]);

    /// <summary>What players read about them, by the keys of the client's texts.</summary>
    public required IReadOnlyDictionary<string, string> Texts { get; init; }
}

/// <summary>Something that a unit can do, in a word.</summary>
/// <param name="ID">The client's name for it.</param>
internal sealed record Keyword(string ID, string Name);

/// <summary>A word of rules texts that is explained beside the card.</summary>
internal sealed record GameTerm(string ID, string Name);

/// <param name="Plural">Cards speak of "your Beasts".</param>
internal sealed record Subtype(string Name, string Plural);
