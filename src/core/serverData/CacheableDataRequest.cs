namespace vrk.core.serverData;

/// <summary>Asks for a data set of which the client may keep parts, see <see cref="CachedDataProvider"/>.</summary>
[VrkJsonMessage]
public abstract class CacheableDataRequest
{
    protected CacheableDataRequest()
    {
        if (Finder.TryFind(out CachedDataProvider? cache))
        {
            Checksums = cache.GetChecksums(DataType);
            cache.Expect(this);
        }
    }

    /// <summary>What the data set is called, in letters and digits.</summary>
    public abstract string DataType { get; }

    /// <summary>Those of the parts that the client keeps; null if it keeps nothing.</summary>
    [JsonName("optionalChecksums")]
    public Dictionary<string, string>? Checksums { get; }
}
