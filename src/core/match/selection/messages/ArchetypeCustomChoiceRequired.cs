using vrk.core.attributes;

namespace vrk.core.match.selection.messages;

/// <summary>The player chooses one of some cards that nobody has.</summary>
public sealed class ArchetypeCustomChoiceRequired : SelectionMessage, ISelectionParams
{
    /// <summary>What each card is.</summary>
    [JsonName("buttons")]
    public List<ReadOnlyAttributes>? Buttons { get; set; }

    [JsonName("sourceEntity")]
    public EntityID? SourceEntity { get; set; }

    [JsonName("selectionParams")]
    public Dictionary<string, object?> SelectionParams { get; set; } = [];

    public IReadOnlyDictionary<string, object?> Params => SelectionParams;
}
