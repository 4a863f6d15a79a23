namespace vantrel.cards.zoom;

/// <summary>Lets players look more closely at what its object shows. Pointers have to meet that object.</summary>
public class MozProviderSourceMarkup : Subscriber, IMozSource
{
    [Authored]
    protected MOZType MOZBehavior;

    [Authored]
    protected MOZPosition MOZLocation = MOZPosition.PreferRight;

    /// <summary>How long the player has to stay on it before, in seconds.</summary>
    [Authored]
    private float delay = 0.4f;

    public MozSource? CurrentMozSource => Data is null ? null : new MozSource(Data, (RectTransform)Transform, MOZBehavior, MOZLocation, delay);

    protected override void start() => ScreenZoom.BringAlong();
}

/// <summary>The same for cards in lists: by itself it only explains their words.</summary>
public sealed class TilePositionReporter : MozProviderSourceMarkup
{
    public TilePositionReporter() => (MOZBehavior, MOZLocation) = (MOZType.HangersOnly, MOZPosition.PreferCenter);
}
