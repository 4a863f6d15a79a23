namespace vrk.core.assetResolver;

/// <summary>Finds assets for those who don't care where they lie.</summary>
public static class AssetResolver
{
    /// <returns>Null if there is none.</returns>
    public static T? Resolve<T>(string asset, Component? context)
        where T : class => Engine.Current.Resources.Load<T>(asset);
}
