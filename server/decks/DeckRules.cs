using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.matches.state;
using vantrel.server.wire;

namespace vantrel.server.decks;

/// <summary>Which decks can be played.</summary>
internal static class DeckRules
{
    public const int LargestMarket = 5;

    /// <summary>Copies of a power card that isn't basic, where all other cards are the only ones.</summary>
    private const int mostPowerCopies = 4;

    /// <summary>What the rules of a format say to a player's deck.</summary>
    public static DeckValidationResult Check(SerializableDeck deck, DeckFormat format, Account account, Edition edition)
    {
        var all = Printings.Of(edition.Set);
        var (main, market) = (deck.Piles.GetValueOrDefault(DeckPiles.General, []), deck.Piles.GetValueOrDefault(DeckPiles.Market, []));
        var cards = main.Select(find).ToArray();
        var power = cards.Count(card => card?.Kind == CardKind.Power);
        var owned = Ownership.Of(account, edition);
        var hero = format.Hero is { } led ? find(led) : null;
        var copies = main.Concat(market).CountBy(id => id).ToArray();

        DeckValidationDetail[] faults =
        [
            .. fault(main.Length < format.Fewest, "MinSize"),
            .. fault(main.Length > format.Most || market.Length > LargestMarket, "MaxSize"),
            .. fault(3 * power < main.Length, "MinimumRatio"),

            // There may be too much only once nothing is missing.
            .. fault(main.Length >= format.Fewest && 3 * power > 2 * main.Length, "MinimumNotRatio"),
            .. found("MaxDuplicates", main.Concat(market).GroupBy(find)
                .Where(card => card.Count() > mostOf(card.Key) && !isBasic(card.Key)).Select(card => card.First())),
            .. found("MaxDuplicates", market.GroupBy(find).Where(card => card.Count() > 1).Select(card => card.First())),
            .. found("MaxDuplicates", market.Where(id => main.Any(other => find(other) == find(id)))),
            .. found("MustNotContain", copies.Select(card => card.Key).Where(id => find(id) is null or { IsToken: true })),
            .. found("DeckContainsBannedCards", copies.Select(card => card.Key).Where(id => isOfOtherSet(find(id), format))),
            .. fault(hero?.Card.Colors.Except(cards.OfType<Printed>().SelectMany(card => card.Card.Colors)).Any() == true, "MustContain"),
            .. found("MutuallyExclusiveCards", copies.Select(card => card.Key).Where(id => hero is not null && find(id) == hero)),
            .. found("UnownedCards", copies.Where(card => format.IsOfOwnCards && !isBasic(find(card.Key)) && card.Value > countOf(card.Key))
                .Select(card => card.Key)),
        ];
        return new DeckValidationResult(deck.DeckID, format.ID, format.Flavor, faults.Length == 0, faults);

        // The printings of a card count together.
        Printed? find(Guid id) => all.Find(id)?.Plain;

        int mostOf(Printed? card) => card?.Kind == CardKind.Power ? Math.Max(format.MostCopies, mostPowerCopies) : format.MostCopies;

        int countOf(Guid id) => owned.GetValueOrDefault(id) is var copies ? copies.Tradable + copies.Nontradable : 0;
    }

    /// <summary>Whether a pile can be laid of the cards that a player has got for it. Of basic power there is always enough.</summary>
    public static bool IsWithin(IEnumerable<Guid> pile, IEnumerable<Guid> pool, Edition edition)
    {
        var (all, left) = (Printings.Of(edition.Set), pool.CountBy(id => id).ToDictionary());
        return pile.CountBy(id => id).All(card => card.Value <= left.GetValueOrDefault(card.Key) || isBasic(all.Find(card.Key)));
    }

    /// <summary>The cards of a pile that the format knows, in their order.</summary>
    public static Guid[] Allowed(Guid[] pile, DeckFormat format, Edition edition)
    {
        var all = Printings.Of(edition.Set);
        return [.. pile.Where(id => !isOfOtherSet(all.Find(id), format))];
    }

    private static bool isOfOtherSet(Printed? card, DeckFormat format) => card is not null && format.Sets?.Contains(card.Card.Number.Set) == false;

    private static bool isBasic(Printed? card) => card?.Card.Rarity == Rarity.Basic;

    private static IEnumerable<DeckValidationDetail> found(string type, IEnumerable<Guid> cards) =>
        cards.ToArray() is { Length: > 0 } all ? fault(isThere: true, type, all) : [];

    private static IEnumerable<DeckValidationDetail> fault(bool isThere, string type, params Guid[] cards) =>
        isThere ? [new($"deck.fault.{type}", type, cards)] : [];
}

/// <param name="FormatName">The name of its flavour.</param>
internal sealed record DeckValidationResult(Guid DeckID, Guid Format, string FormatName, bool Valid, DeckValidationDetail[] Results);

internal sealed record DeckValidationDetail(LocalizableText Explanation, string FailureType, Guid[] OffendingArchetypeIDs);
