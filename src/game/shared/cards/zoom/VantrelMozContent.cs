using vantrel.cards.data;
using vrk.core.zoom;

namespace vantrel.cards.zoom;

/// <summary>The card itself, large. What isn't a card has none.</summary>
public sealed class VantrelMozContent : Component, IMozContent
{
    /// <summary>Of the card's template.</summary>
    [Authored]
    private SubscriptionProvider card = null!;

    public DataComposition? TargetData { get; private set; }

    /// <summary>Zero without a card.</summary>
    public Vector2 Size => TargetData is null ? default : ((RectTransform)Transform).Size;

    public void Activate(DataComposition target)
    {
        if (target.Has<CardTypeData>())
        {
            TargetData = target;
            Object.SetActive(true);
            card.Data = target;
        }
        else
        {
            Deactivate();
        }
    }

    public void Deactivate()
    {
        TargetData = null;
        Object.SetActive(false);
    }
}
