namespace vrk.core.match.selection.messages;

/// <summary>The player pays for each entity that they choose.</summary>
public sealed class CostedMultiEntityListTargetInformation : EntityListTargetInformation
{
    [JsonName("random")]
    public bool Random { get; set; }

    /// <summary>Whether the same entity can be chosen again.</summary>
    [JsonName("chooseDuplicateTargets")]
    public bool ChooseDuplicateTargets { get; set; }

    [JsonName("selectionContext")]
    public CostedSelectionContext? SelectionContext { get; set; }
}
