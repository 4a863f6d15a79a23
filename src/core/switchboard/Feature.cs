namespace vrk.core.switchboard;

/// <summary>A part of the game that the server can switch on and off.</summary>
public sealed class Feature
{
    [JsonName("FeatureName")]
    public string FeatureName { get; set; } = "";

    /// <summary>Why it is off. The client shows a text of its own.</summary>
    [JsonName("DownMsg")]
    public string? DownMsg { get; set; }

    [JsonName("Treatment")]
    public string? Treatment { get; set; }
}
