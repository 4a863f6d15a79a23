/*
 * Passes lookups by name or folder to the engine's resources, and ResolveAndInstantiate builds on
 * Resolve, so overriding Resolve also changes what gets copied.
 */
using vrk.core.util;
using vrk.engine.content;

namespace vrk.core.loader;

/// <summary>The content that the engine finds by itself. It is asked last.</summary>
public class ResourceResolver : IResolveAssets
{
    public virtual int Priority => 0;

    public virtual bool CanResolve(string asset) => true;

    public virtual T? Resolve<T>(string asset, Component? context)
        where T : class => Engine.Current.Resources.TryLoad<T>(asset);

    /// <summary>
    /// A template that isn't found gives null before a copy is tried. With zero set, worldSpace has
    /// no effect, as only the plain copy takes it.
    /// </summary>
    public virtual T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace, bool zero)
        where T : class =>
        Resolve<T>(asset, null) is var template && !template.Exists() ? null
        : zero ? GameObjectUtil.InstantiateAndZero(template, transform, autoMatchRectSizeDeltas: true)
        : template.Copy(transform, worldSpace);

    /// <param name="group">A folder.</param>
    public virtual T[] ResolveAll<T>(string group)
        where T : class => Engine.Current.Resources.LoadAll<T>(group);

    public virtual AssetLoad<T> ResolveAsync<T>(string asset)
        where T : class => Engine.Current.Resources.LoadAsync<T>(asset);

    /// <summary>
    /// The call itself throws, so there is no load object whose failure could be checked later.
    /// </summary>
    public virtual AssetLoad<T[]> ResolveAllAsync<T>(string group)
        where T : class => throw new NotSupportedException();
}
