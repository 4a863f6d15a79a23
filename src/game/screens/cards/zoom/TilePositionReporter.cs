namespace vantrel.cards.zoom;

/// <summary>Lets players look more closely at the card that its object shows. Pointers have to meet that object.</summary>
public sealed class TilePositionReporter : Subscriber, IMozSource
{
    [Authored]
    private MOZType MOZBehavior = MOZType.HangersOnly;

    [Authored]
    private MOZPosition MOZLocation = MOZPosition.PreferCenter;

    [Authored]
    private float delay = 0.4f;

    public MozSource? CurrentMozSource => Data is null ? null : new MozSource(Data, (RectTransform)Transform, MOZBehavior, MOZLocation, delay);
}
