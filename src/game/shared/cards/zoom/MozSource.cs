using vrk.core.ui.space;

namespace vantrel.cards.zoom;

/// <summary>What the player looks at.</summary>
/// <param name="Card">A card, or a player, of whom there are only panels.</param>
/// <param name="Rect">Where it is on the screen.</param>
/// <param name="Type">What is shown of it.</param>
/// <param name="Position">Where that stands.</param>
/// <param name="Delay">How long the player has to stay on it before, in seconds.</param>
public readonly record struct MozSource(DataComposition Card, ScreenRect Rect, MOZType Type, MOZPosition Position, float Delay)
{
    /// <param name="card">The card.</param>
    /// <param name="place">What shows it on a canvas.</param>
    /// <param name="type">What is shown of it.</param>
    /// <param name="position">Where that stands.</param>
    /// <param name="delay">In seconds.</param>
    public MozSource(DataComposition card, RectTransform place, MOZType type, MOZPosition position, float delay)
        : this(card, RayUtil.GetLargestVisibleScreenRect(place, RectTransformBounds.CalculateBounds(place), out _), type, position, delay)
    {
    }
}
