/*
 * Switches its objects on or off by the controller's OverSellThreshold, checked again when the
 * provider's version changes.
 */
namespace vantrel.store.singles;

/// <summary>Shows objects while selling all that is too much is worth it.</summary>
public sealed class SetActiveFromOverSellDataThreshold : Component
{
    [Authored]
    private SellAllDataController? sellAllData;

    [Authored]
    private SceneObject[] objectsToSetActive = [];

    private SellAllDataProvider provider = null!;
    private ulong providerVersion;
    private bool initialized;

    protected override void OnStarted() => provider = Finder.FindOrThrow<SellAllDataProvider>();

    protected override void OnFrame()
    {
        // Without a controller no version is noted, so the first frame that has one still sets the
        // objects; initialized lets that frame through even if the version is 0 like the field.
        if (!sellAllData.Exists() || (initialized && provider.Version == providerVersion))
        {
            return;
        }

        (initialized, providerVersion) = (true, provider.Version);
        var isWorthIt = sellAllData.OverSellThreshold;

        foreach (var shown in objectsToSetActive)
        {
            if (shown.ActiveSelf != isWorthIt)
            {
                shown.SetActive(isWorthIt);
            }
        }
    }
}
