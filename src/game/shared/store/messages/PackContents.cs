namespace vantrel.store.messages;

/// <summary>What is in every pack, and how likely.</summary>
public sealed class PackContents
{
    [JsonName("commons")]
    public int Commons { get; init; }

    [JsonName("uncommons")]
    public int Uncommons { get; init; }

    [JsonName("rares")]
    public int Rares { get; init; }

    [JsonName("shards")]
    public int Shards { get; init; }

    /// <summary>A legend takes the place of the rare card one time in so many.</summary>
    [JsonName("legendOneIn")]
    public int LegendOneIn { get; init; }

    /// <summary>After so many packs there was one in any case.</summary>
    [JsonName("legendWithin")]
    public int LegendWithin { get; init; }
}
