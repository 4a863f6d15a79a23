using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations.decks;
using vantrel.server.matches.state;
using vantrel.server.wire;

namespace vantrel.server.decks;

/// <summary>Which decks can be played.</summary>
internal static class DeckRules
{
    private const int fewest = 75;
    private const int most = 150;
    private const int mostCopies = 4;
    private const int largestMarket = 5;

    /// <summary>What the rules of a format say to a player's deck.</summary>
    public static DeckValidationResult Check(SerializableDeck deck, DeckFormat format, Account account, Edition edition)
    {
        var all = Printings.Of(edition.Set);
        var (main, market) = (deck.Piles.GetValueOrDefault("GeneralPile", []), deck.Piles.GetValueOrDefault("ConjurePile", []));
        var cards = main.Select(all.Find).ToArray();
        var power = cards.Count(card => card?.Kind == CardKind.Power);
        var owned = Ownership.Of(account, edition);
        var copies = main.Concat(market).CountBy(id => id).ToArray();

        DeckValidationDetail[] faults =
        [
            .. fault(main.Length < fewest, "MinSize"),
            .. fault(main.Length > most || market.Length > largestMarket, "MaxSize"),
            .. fault(3 * power < main.Length, "MinimumRatio"),
            .. fault(3 * power > 2 * main.Length, "MinimumNotRatio"),
            .. found("MaxDuplicates", main.Concat(market).GroupBy(all.Find).Where(card => card.Count() > mostCopies && !isBasic(card.Key)).Select(card => card.First())),
            .. found("MaxDuplicates", market.GroupBy(all.Find).Where(card => card.Count() > 1).Select(card => card.First())),
            .. found("MustNotContain", copies.Select(card => card.Key).Where(id => all.Find(id) is null or { IsToken: true })),
            .. found("DeckContainsBannedCards", copies.Select(card => card.Key).Where(id => isOfOtherSet(all.Find(id), format))),
            .. found("UnownedCards", copies.Where(card => !isBasic(all.Find(card.Key)) && card.Value > countOf(card.Key)).Select(card => card.Key)),
        ];
        return new DeckValidationResult(deck.DeckID, format.ID, format.Flavor, faults.Length == 0, faults);

        int countOf(Guid id) => owned.GetValueOrDefault(id) is var copies ? copies.Tradable + copies.Nontradable : 0;
    }

    /// <summary>The cards of a pile that the format knows, in their order.</summary>
    public static Guid[] Allowed(Guid[] pile, DeckFormat format, Edition edition)
    {
        var all = Printings.Of(edition.Set);
        return [.. pile.Where(id => !isOfOtherSet(all.Find(id), format))];
    }

    private static bool isOfOtherSet(Printed? card, DeckFormat format) => card is not null && format.Sets?.Contains(card.Card.Number.Set) == false;

    private static bool isBasic(Printed? card) => card?.Card.Rarity == Rarity.Basic;

    private static IEnumerable<DeckValidationDetail> found(string type, IEnumerable<Guid> cards) => cards.ToArray() is { Length: > 0 } all ? fault(isThere: true, type, all) : [];

    private static IEnumerable<DeckValidationDetail> fault(bool isThere, string type, params Guid[] cards) =>
        isThere ? [new($"deck.fault.{type}", type, cards)] : [];
}

/// <param name="FormatName">The name of its flavour.</param>
internal sealed record DeckValidationResult(Guid DeckID, Guid Format, string FormatName, bool Valid, DeckValidationDetail[] Results);

internal sealed record DeckValidationDetail(LocalizableText Explanation, string FailureType, Guid[] OffendingArchetypeIDs);
