using vantrel.cards.archetypes;
using vantrel.decks.model;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using vrk.core.decks;
using vrk.core.decks.tracker;
using vrk.core.match;

namespace vantrel.match.flow.entities;

/// <summary>Has the <see cref="DeckTrackerProvider"/> hear of cards that go into the player's deck and market, into either void, and out of them.</summary>
public static class TrackedPiles
{
    /// <summary>The next game is played with this deck; null if nobody here knows it.</summary>
    public static void Begin(DeckComponent? deck)
    {
        if (!Finder.TryFind(out DeckTrackerProvider? tracker))
        {
            return;
        }

        if (deck is null)
        {
            tracker.Clear();
        }
        else
        {
            tracker.SetDeckList(deck, [DeckConstants.GENERAL_PILE, DeckConstants.MARKET_PILE]);
        }
    }

    /// <summary>A card goes to another place. What players only see once more has been counted before.</summary>
    public static void Follow(EntityComponent card, EntityComponent destination, VantrelEntities match)
    {
        if (card.Parent is not { } source || source == destination || ReplayState.IsReplaying || !Finder.TryFind(out DeckTrackerProvider? tracker)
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
