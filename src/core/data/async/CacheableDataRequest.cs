using vrk.core.data.JSON;

namespace vrk.core.data.async;

/// <summary>Asks for a data set of which the client may keep parts.</summary>
[VrkJsonMessage]
public abstract class CacheableDataRequest
{
    /// <summary>What the data set is called.</summary>
    public abstract string DataType { get; }

    /// <summary>Those of the parts that the client keeps; null if it keeps nothing.</summary>
    [JsonName("optionalChecksums")]
    public Dictionary<string, string>? Checksums { get; init; }
}
