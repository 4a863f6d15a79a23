namespace vantrel.startup;

/// <summary>What the content host says about this version of the game.</summary>
public sealed class VantrelClientConfig
{
    /// <summary>By what is tried out: how many of a hundred players go on as before.</summary>
    [JsonName("CohortTypes")]
    public Dictionary<string, int>? CohortTypes { get; set; }

    /// <summary>By the feature and the kind of device: "true" or "false".</summary>
    [JsonName("Switchboard")]
    public Dictionary<string, Dictionary<string, string>>? Switchboard { get; set; }

    [JsonName("Options")]
    public Dictionary<string, string>? Options { get; set; }
}
