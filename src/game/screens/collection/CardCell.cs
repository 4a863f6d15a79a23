using vantrel.cards;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>A place in a list of cards.</summary>
public sealed class CardCell : MonoListItem
{
    /// <summary>Above all that shows something of the card.</summary>
    [Authored]
    private SubscriptionProvider provider = null!;

    /// <summary>Keeps the face as a picture.</summary>
    [Authored]
    private Still still = null!;

    [Authored]
    private CardLift lift = null!;

    [Authored]
    private OwnedCopies copies = null!;

    /// <summary>Shows while the player is on this card.</summary>
    [Authored]
    private SceneObject mark = null!;

    public override bool Selected
    {
        get => base.Selected;
        set
        {
            base.Selected = value;
            mark.SetActive(value);
            lift.IsUp = value;
            copies.IsLookedAt = value;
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
        if (Data is ArchetypeComponent card)
        {
            provider.Data = card.Composition;
            lift.Drop();
            lift.Shines = card.TryGetOne<CardTypeData>() is { } type && (type.IsPremium || type.Rarity == Rarities.Legendary);
        }
    }
}
