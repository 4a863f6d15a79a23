namespace vantrel.cohorts;

/// <summary>In which variant of each experiment the player is from now on.</summary>
public sealed class CohortsForAccount : NetworkMessageEvent
{
    /// <summary>By the experiment; null if that has not changed.</summary>
    [JsonName("cohorts")]
    public Dictionary<string, string>? Cohorts { get; set; }

    /// <summary>Which scene is shown in place of another.</summary>
    [JsonName("redirectScenes")]
    public Dictionary<string, string>? RedirectScenes { get; set; }

    [JsonName("cohortFeatures")]
    public string[]? CohortFeatures { get; set; }
}
