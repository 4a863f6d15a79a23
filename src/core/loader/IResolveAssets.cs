namespace vrk.core.loader;

/// <summary>One of the places from which the <see cref="AssetResolver"/> takes what is asked for.</summary>
public interface IResolveAssets
{
    /// <summary>The one with the highest is asked first. No two have the same.</summary>
    int Priority { get; }

    bool CanResolve(string asset);

    T? Resolve<T>(string asset, Component? context)
        where T : class;

    /// <summary>Loads a template and copies it into a parent.</summary>
    T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace)
        where T : class;
}

/// <summary>Has all that the <see cref="Loader"/> finds, wherever that is.</summary>
public sealed class ResourceResolver : IResolveAssets
{
    public int Priority => 0;

    public bool CanResolve(string asset) => true;

    public T? Resolve<T>(string asset, Component? context)
        where T : class => Loader.Load<T>(asset, context);

    public T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace)
        where T : class => Loader.LoadAndInstantiate<T>(asset, transform, worldSpace);
}
