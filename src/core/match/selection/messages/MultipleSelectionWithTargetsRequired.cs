namespace vrk.core.match.selection.messages;

/// <summary>Several things each choose their targets, such as attackers or blockers. One answer tells of all.</summary>
public sealed class MultipleSelectionWithTargetsRequired : SelectionMessage
{
    /// <summary>These have to choose.</summary>
    [JsonName("forcedTargets")]
    public EntityID[] ForcedTargets { get; set; } = [];

    /// <summary>As many of these as possible have to be chosen.</summary>
    [JsonName("forcedSecondStageTargets")]
    public EntityID[] ForcedSecondStageTargets { get; set; } = [];

    [JsonName("targetMap")]
    public Dictionary<EntityID, MultipleTargetInformation> TargetMap { get; set; } = [];

    [JsonName("forced")]
    public bool Forced { get; set; }
}
