namespace vantrel.analytics;

/// <summary>How many samples were above one number and at most another.</summary>
public sealed record DistributionBin([property: JsonName("low")] int LowerBound, [property: JsonName("high")] int UpperBound)
{
    [JsonName("num")]
    public int Count { get; internal set; }
}
