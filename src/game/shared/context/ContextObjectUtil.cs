namespace vantrel.context;

/// <summary>
/// Data objects under names, through which one screen or command hands its data to the next. Whoever creates one cleans it
/// up when its flow ends: there is never a second one of the same name.
/// </summary>
public static class ContextObjectUtil
{
    private static readonly PerGame<Dictionary<string, DataComposition>> contextLookup = new(static () => []);

    /// <summary>Makes an empty one.</summary>
    public static DataComposition CreateContextObject(string contextName)
    {
        ArgumentException.ThrowIfNullOrEmpty(contextName);
        var context = new DataComposition();

        return contextLookup.Value.TryAdd(contextName, context)
            ? context
            : throw new InvalidOperationException($"Context {contextName} already exists");
    }

    public static bool HasContextObject(string? contextName) =>
        contextName is not null && contextLookup.Value.ContainsKey(contextName);

    /// <returns>Null if there is none.</returns>
    public static DataComposition? GetContextObject(string contextName)
    {
        ArgumentException.ThrowIfNullOrEmpty(contextName);
        return contextLookup.Value.GetValueOrDefault(contextName);
    }

    /// <returns>The context's first component of the type; null if there is none, or no context.</returns>
    public static T? GetContextObjectByComponent<T>(string contextName)
        where T : class => GetContextObject(contextName)?.TryGetOne<T>();

    public static void CleanupContextObject(string contextName, bool warnIfMissing)
    {
        ArgumentException.ThrowIfNullOrEmpty(contextName);

        if (!contextLookup.Value.Remove(contextName) && warnIfMissing)
        {
            Log.Warning($"No context found with name {contextName}");
        }
    }

    /// <summary>Removes one's own, unless another flow has put one in its place.</summary>
    public static void CleanupContextObject(string contextName, DataComposition? own)
    {
        if (GetContextObject(contextName) == own)
        {
            CleanupContextObject(contextName, warnIfMissing: false);
        }
    }

    public static void RemoveAllContexts() => contextLookup.Value.Clear();
}
