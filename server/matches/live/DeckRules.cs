/*
 * Checks a deck's size, share of power cards, copies and tokens, and gathers all faults at once
 * instead of stopping at the first, so an empty list means that the deck can be played.
 */
using vantrel.server.cards;
using vantrel.server.matches.state;

namespace vantrel.server.matches.live;

/// <summary>Which decks can be played.</summary>
internal static class DeckRules
{
    private const int fewest = 75;
    private const int most = 150;
    private const int mostCopies = 4;

    /// <summary>What is wrong with a deck; nothing if it can be played.</summary>
    public static IReadOnlyList<DeckValidationDetail> FaultsOf(IReadOnlyList<Printed> deck)
    {
        // Power must be from a third to two thirds of the deck, both included: 25 to 50 of 75
        // cards. Multiplying instead of dividing keeps integers from rounding.
        var power = deck.Count(card => card.Kind == CardKind.Power);
        // Basic cards may exceed the limit; of others the fifth copy is too many.
        var tooMany = deck.CountBy(card => card).Where(copies => copies.Value > mostCopies && copies.Key.Card.Rarity != Rarity.Basic).ToArray();
        var tokens = deck.Where(card => card.IsToken).Distinct().ToArray();
        return
        [
            .. fault(deck.Count < fewest, "MinSize"),
            .. fault(deck.Count > most, "MaxSize"),
            .. fault(3 * power < deck.Count, "MinimumRatio"),
            .. fault(3 * power > 2 * deck.Count, "MinimumNotRatio"),
            .. fault(tooMany.Length > 0, "MaxDuplicates", tooMany.Select(copies => copies.Key)),
            .. fault(tokens.Length > 0, "MustNotContain", tokens),
        ];
    }

    private static IEnumerable<DeckValidationDetail> fault(bool isThere, string type, IEnumerable<Printed>? cards = null) =>
        isThere ? [new(type, [.. (cards ?? []).Select(card => card.Card.ID)])] : [];
}

internal sealed record DeckValidationDetail(string FailureType, Guid[] OffendingArchetypeIDs);
