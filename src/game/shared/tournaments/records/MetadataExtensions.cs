namespace vantrel.tournaments.records;

public static class MetadataExtensions
{
    /// <summary>What the server tells of somebody under a name. What is missing or of another type is the default.</summary>
    public static T? Get<T>(this IReadOnlyDictionary<string, object?>? metadata, string key) => metadata?.GetValueOrDefault(key) is T value ? value : default;
}
