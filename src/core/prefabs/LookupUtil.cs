using vrk.core.loader;

namespace vrk.core.prefabs;

/// <summary>Loads the template of a table that fits best.</summary>
public static class LookupUtil
{
    /// <param name="lookup">The table.</param>
    /// <param name="matcher">What is needed.</param>
    /// <param name="context">For whom the template is loaded.</param>
    /// <param name="warnOnLookupFailure">Whether the log says so if nothing fits.</param>
    /// <returns>Null if nothing fits, or if that can't be loaded.</returns>
    public static TPrefab? GetPrefab<TMeta, TPrefab>(
        PrefabLookup<TMeta> lookup, IMetadataMatcher<TMeta> matcher, object? context = null, bool warnOnLookupFailure = true)
        where TPrefab : class
    {
        if (find(lookup, matcher, warnOnLookupFailure) is not { } path)
        {
            return null;
        }

        var prefab = Loader.Load<TPrefab>(path, context);

        if (!prefab.Exists())
        {
            Log.Warning($"Could not load prefab: {path} of type {typeof(TPrefab).Name}.");
        }

        return prefab;
    }

    /// <summary>As <see cref="GetPrefab"/>, and copies the template.</summary>
    public static TPrefab? GetAndInstantiatePrefab<TMeta, TPrefab>(
        PrefabLookup<TMeta> lookup,
        IMetadataMatcher<TMeta> matcher,
        Transform? parent = null,
        bool worldPositionStays = false,
        bool warnOnLookupFailure = true,
        object? context = null)
        where TPrefab : class
    {
        if (find(lookup, matcher, warnOnLookupFailure) is not { } path)
        {
            return null;
        }

        var copy = Loader.LoadAndInstantiate<TPrefab>(path, parent, worldPositionStays, context);

        if (!copy.Exists())
        {
            // The spelling is what log readers look for.
            Log.Warning($"Could not load and instanitate prefab: {path} of type {typeof(TPrefab).Name}.");
        }

        return copy;
    }

    /// <inheritdoc cref="GetPrefab"/>
    public static async Task<TPrefab?> GetPrefabAsync<TMeta, TPrefab>(
        PrefabLookup<TMeta> lookup, IMetadataMatcher<TMeta> matcher, object? context = null, bool warnOnLookupFailure = true)
        where TPrefab : class =>
        find(lookup, matcher, warnOnLookupFailure) is { } path ? await Loader.LoadAsync<TPrefab>(path, context) : null;

    private static string? find<TMeta>(PrefabLookup<TMeta> lookup, IMetadataMatcher<TMeta> matcher, bool warns)
    {
        if (lookup.TryGetFirst(matcher, out var entry))
        {
            return entry.ResourcePath;
        }

        if (warns)
        {
            Log.Warning($"Could not find match: {matcher}");
        }

        return null;
    }
}
