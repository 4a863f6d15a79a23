using vrk.core.match.messages;

namespace vrk.core.match.selection.messages;

/// <summary>The player chooses one of some options, which are shown as cards, and then what it is aimed at.</summary>
public sealed class CustomChoiceWithTargetsRequired : SelectionMessage, ISelectionParams
{
    [JsonName("Forced")]
    public bool Forced { get; set; }

    /// <summary>There is only one option, and the player begins with its targets.</summary>
    [JsonName("IgnoreFirst")]
    public bool IgnoreFirst { get; set; }

    [JsonName("ChoiceKind")]
    public string? ChoiceKind { get; set; }

    [JsonName("Choices")]
    public List<SerializedEntity> Choices { get; set; } = [];

    /// <summary>What has to be chosen for each option.</summary>
    [JsonName("ChoiceTargets")]
    public List<TargetInformation[]> ChoiceTargets { get; set; } = [];

    /// <summary>One for each option.</summary>
    [JsonName("TargetPreferences")]
    public List<TargetPreference> TargetPreferences { get; set; } = [];

    /// <summary>Whose ability asks for it.</summary>
    [JsonName("SourceEntity")]
    public EntityID? SourceEntity { get; set; }

    [JsonName("SelectionParams")]
    public Dictionary<string, object?> SelectionParams { get; set; } = [];

    public IReadOnlyDictionary<string, object?> Params => SelectionParams;
}
