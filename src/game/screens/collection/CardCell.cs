using vantrel.cards;
using vantrel.cards.data;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>A place in a list of cards.</summary>
public sealed class CardCell : MonoListItem
{
    /// <summary>Of the card's template.</summary>
    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>Keeps the face as a picture.</summary>
    [Authored]
    private Still still = null!;

    [Authored]
    private CardLift? lift;

    /// <summary>Shows while the player is on this card.</summary>
    [Authored]
    private SceneObject? mark;

    public override bool Selected
    {
        get => base.Selected;
        set
        {
            base.Selected = value;

            if (mark.Exists())
            {
                mark.SetActive(value);
            }

            if (lift.Exists())
            {
                lift.IsUp = value;
            }
        }
    }

    /// <summary>Cards that are still out of sight get ready too.</summary>
    protected override void OnLateFrame()
    {
        if (Data is not null)
        {
            still.Prepare(still.Transform.LocalToWorld[0, 0]);
        }
    }

    protected override void dataChanged()
    {
        if (Data is CardEntry entry)
        {
            card.Data = entry.Card;

            if (lift.Exists())
            {
                lift.Drop();
                lift.Shines = entry.Card.TryGetOne<CardTypeData>() is { } type && (type.IsPremium || type.Rarity == Rarities.Legendary);
            }
        }
    }
}
