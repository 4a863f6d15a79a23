using vantrel.util;
using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.match.observing.staff;

/// <summary>Shows a card by the name that staff write, or one that they have pointed at.</summary>
public sealed class AdminObserverCardViewerWidget : Component
{
    [Authored]
    private InputField cardNameInputField = null!;

    /// <summary>Seen as long as no card has that name.</summary>
    [Authored]
    private SceneObject emptyCard = null!;

    [Authored]
    private SceneObject searchedCard = null!;

    /// <summary>Has the card that is shown.</summary>
    [Authored]
    private SubscriptionProvider subscriptionProvider = null!;

    public void Show(ArchetypeComponent card)
    {
        cardNameInputField.SetQuietly(card.TryGetOne<NameLookup>()?.Name ?? "");
        show(card);
    }

    /// <summary>Called whenever the field changes.</summary>
    public void Event_Changed(string text)
    {
        var archetypes = Archetypes.Find();
        show(text.Length > 0 && archetypes.TryParseArchetypeName(text, out var id, excludeSpecialRarity: true) && archetypes.TryGetArchetype(id, out var card)
            ? card
            : null);
    }

    private void show(ArchetypeComponent? card)
    {
        if (card is not null)
        {
            subscriptionProvider.Data = card.Composition;
        }

        searchedCard.SetActive(card is not null);
        emptyCard.SetActive(card is null);
    }
}
