namespace vantrel.cards.zoom;

/// <summary>Something on a screen that shows cards, on which players may look more closely.</summary>
public interface IMozSource
{
    /// <summary>The card on which the player is; null while that is none.</summary>
    MozSource? CurrentMozSource { get; }
}
