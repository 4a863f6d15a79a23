using vrk.core.attributes;

namespace vrk.core.match.selection.messages;

/// <summary>The player chooses one of some cards that nobody has.</summary>
public sealed class ArchetypeCustomChoiceTargetInformation : TargetInformation
{
    /// <summary>What each card is.</summary>
    [JsonName("archs")]
    public List<ReadOnlyAttributes>? Archs { get; set; }

    [JsonName("random")]
    public bool Random { get; set; }

    [JsonName("sortType")]
    public string? SortType { get; set; }
}
