using vrk.core.json;

namespace vantrel.analytics;

/// <summary>How many samples were above one number and at most another.</summary>
public readonly record struct DistributionBin(
    [property: JsonName("low")] int LowerBound, [property: JsonName("high")] int UpperBound, [property: JsonName("num")] int Count);
