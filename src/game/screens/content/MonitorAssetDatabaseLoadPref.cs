using vantrel.preferences;
using vrk.core.loader;

namespace vantrel.content;

/// <summary>Has the game load its content from the content folder itself, and no bundles, where its makers want that.</summary>
public sealed class MonitorAssetDatabaseLoadPref : Component
{
    [Authored]
    private string withAssetDatabaseStrategyName = "";

    [Authored]
    private string withoutAssetDatabaseStrategyName = "";

    /// <summary>The setting belongs to the build: it never changes later.</summary>
    protected override void OnStarted()
    {
        Loader.SetDefaultLoaderStrategy(Prefs.Instance.LoadFromAssetDatabase ? withAssetDatabaseStrategyName : withoutAssetDatabaseStrategyName);
        this.Destroy();
    }
}
