namespace vrk.core.loader;

/// <summary>Loads assets and templates by name, wherever they lie.</summary>
public static class Loader
{
    /// <param name="asset">The name.</param>
    /// <param name="context">For whom it is loaded.</param>
    /// <returns>Null if there is none.</returns>
    public static T? Load<T>(string asset, object? context = null)
        where T : class => Engine.Current.Resources.Load<T>(asset);
}
