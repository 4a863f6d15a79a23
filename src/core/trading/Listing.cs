namespace vrk.core.trading;

/// <summary>Some copies of the same lot for a price.</summary>
public sealed class Listing
{
    [JsonName("contents")]
    public Guid[] Contents { get; set; } = [];

    /// <summary>For each.</summary>
    [JsonName("price")]
    public int Price { get; set; }

    /// <summary>How many there are.</summary>
    [JsonName("number")]
    public int Number { get; set; }
}
