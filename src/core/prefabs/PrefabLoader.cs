/*
 * Ties one table to LookupUtil, so that callers need to bring only a matcher. A subclass supplies
 * the table through lookup; each request passes it on with warnOnLookupFailure, and the first
 * entry that matches is loaded by its path. GetPrefabAsync differs on failure: LookupUtil logs a
 * missing match there, but not a template that could not be loaded.
 */
namespace vrk.core.prefabs;

/// <summary>Gives a scene the templates of a table.</summary>
public abstract class PrefabLoader<TPrefabLookup, TMeta, TPrefab> : Component
    where TPrefabLookup : PrefabLookup<TMeta>
    where TPrefab : class
{
    /// <summary>Whether the log says so if nothing fits.</summary>
    [Authored]
    public bool warnOnLookupFailure = true;

    /// <summary>
    /// Read anew on each request and searched at once, so it must not be null by then.
    /// </summary>
    protected abstract TPrefabLookup lookup { get; }

    /// <inheritdoc cref="LookupUtil.GetPrefab"/>
    public TPrefab? GetPrefab(IMetadataMatcher<TMeta> matcher, object? context = null) =>
        LookupUtil.GetPrefab<TMeta, TPrefab>(lookup, matcher, context, warnOnLookupFailure);

    /// <inheritdoc cref="LookupUtil.GetAndInstantiatePrefab"/>
    public TPrefab? GetAndInstantiatePrefab(
        IMetadataMatcher<TMeta> matcher, Transform? parent = null, bool worldPositionStays = false, object? context = null) =>
        LookupUtil.GetAndInstantiatePrefab<TMeta, TPrefab>(lookup, matcher, parent, worldPositionStays, warnOnLookupFailure, context);

    /// <inheritdoc cref="LookupUtil.GetPrefab"/>
    public Task<TPrefab?> GetPrefabAsync(IMetadataMatcher<TMeta> matcher, object? context = null) =>
        LookupUtil.GetPrefabAsync<TMeta, TPrefab>(lookup, matcher, context, warnOnLookupFailure);
}
