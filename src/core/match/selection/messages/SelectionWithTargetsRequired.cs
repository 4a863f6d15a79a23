namespace vrk.core.match.selection.messages;

/// <summary>The player chooses one thing, and then what it is aimed at.</summary>
public sealed class SelectionWithTargetsRequired : SelectionMessage, ISelectionParams
{
    /// <summary>What has to be chosen for each thing.</summary>
    [JsonName("targetMap")]
    public Dictionary<EntityID, TargetInformation[]> TargetMap { get; set; } = [];

    [JsonName("optimalPlayMap")]
    public Tuple<EntityID, TargetPreference>[] TargetPreferences { get; set; } = [];

    [JsonName("forced")]
    public bool Forced { get; set; }

    [JsonName("targetType")]
    public string? TargetType { get; set; }

    /// <summary>There is only one thing, and the player begins with its targets.</summary>
    [JsonName("ignoreFirst")]
    public bool IgnoreFirst { get; set; }

    [JsonName("selectionParams")]
    public Dictionary<string, object?> SelectionParams { get; set; } = [];

    /// <summary>Whose ability asks for it.</summary>
    [JsonName("sourceID")]
    public EntityID? SourceID { get; set; }

    public IReadOnlyDictionary<string, object?> Params => SelectionParams;
}
