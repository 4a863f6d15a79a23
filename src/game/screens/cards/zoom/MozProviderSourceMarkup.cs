using vrk.core.ui.space;

namespace vantrel.cards.zoom;

/// <summary>
/// Lets players look more closely at what the provider on its object has, wherever that object is: on a canvas or in space. It needs
/// something on the object that tells its size.
/// </summary>
public sealed class MozProviderSourceMarkup : Component, IMozSource
{
    [Authored]
    private MOZType MOZBehavior;

    [Authored]
    private MOZPosition MOZLocation = MOZPosition.PreferRight;

    /// <summary>How long the player has to stay on it before, in seconds.</summary>
    [Authored]
    private float delay = 0.4f;

    public MozSource? CurrentMozSource => GetComponent<SubscriptionProvider>() is var provider && provider.Exists() && provider.Data is { } shown
        ? new MozSource(shown, RayUtil.GetLargestVisibleScreenRect(GetComponent<MonoBounds>()), MOZBehavior, MOZLocation, delay)
        : null;
}
