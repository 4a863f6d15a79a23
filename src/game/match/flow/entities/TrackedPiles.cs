using vantrel.cards.archetypes;
using vantrel.decks.model;
using vantrel.match.state;
using vrk.core.decks.tracker;
using vrk.core.match;

namespace vantrel.match.flow.entities;

/// <summary>Has the <see cref="DeckTrackerProvider"/> hear of cards that go into the player's deck and market, into either void, and out of them.</summary>
internal static class TrackedPiles
{
    public static void Follow(EntityComponent card, EntityComponent destination, VantrelEntities match)
    {
        if (card.Parent is not { } source || source == destination || !Finder.TryFind(out DeckTrackerProvider? tracker)
            || card.GetAttribute(VantrelAttributes.ArchID).Value is not { } id)
        {
            return;
        }

        if (nameOf(source, match) is { } left)
        {
            tracker.RemoveCards(id, left, 1, ignoreStatic: EntityUtil.IsDiscard(source));
        }

        if (nameOf(destination, match) is { } entered)
        {
            tracker.AddCards(id, entered, 1, ignoreStatic: EntityUtil.IsDiscard(destination));
        }
    }

    private static string? nameOf(EntityComponent pile, VantrelEntities match) =>
        EntityUtil.IsDiscard(pile) ? (pile == match.Player1.Discard ? "voidP1" : "voidP2")
        : pile == match.Player1.Deck ? DeckConstants.GENERAL_PILE
        : pile == match.Player1.Conjure ? DeckConstants.MARKET_PILE
        : null;
}
