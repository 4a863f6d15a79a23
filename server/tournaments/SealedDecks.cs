using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.tournaments;

/// <summary>Decks that are built of a few packs. Basic power cards are there for everybody.</summary>
internal static class SealedDecks
{
    private const int fewest = 45;
    private const int power = 15;

    /// <summary>Theirs, as clients know it.</summary>
    public static readonly Guid Format = new("5a2d2049-87aa-4513-90c3-1579375f8ca1");

    /// <summary>Gives the player packs of one kind.</summary>
    public static Run Give(Run run, Guid pack, int count, LocalServer server)
    {
        var (cards, rules) = (server.Cards.Set, server.Content.Get<Economy>().Packs);
        var (set, drawn, packs) = (cards.Belongings.First(one => one.ID == pack).Set, new List<Guid>(), new List<SealedPack>());

        for (var i = 0; i < count; i++)
        {
            Guid[] contents = [.. rules
                .Draw(cards, set, id => drawn.Count(one => one == id), Random.Shared.Next(rules.LegendOneIn) == 0, Random.Shared)
                .Select(static card => card.ID)];
            drawn.AddRange(contents);
            packs.Add(new SealedPack(Guid.NewGuid(), pack, contents));
        }

        return run with { Collection = [.. run.Collection, .. drawn], Packs = [.. run.Packs, .. packs] };
    }

    /// <summary>Whether the player has all cards of the deck.</summary>
    public static bool IsOfPool(SerializableDeck deck, Run run, Edition edition)
    {
        var (all, pool) = (Printings.Of(edition.Set), run.Collection.CountBy(static id => id).ToDictionary());
        return playedIn(deck).CountBy(static id => id).All(card => isBasic(all.Find(card.Key)) || card.Value <= pool.GetValueOrDefault(card.Key));
    }

    public static DeckValidationResult Check(SerializableDeck deck, Run run, Edition edition)
    {
        var all = Printings.Of(edition.Set);
        var main = deck.Piles.GetValueOrDefault("GeneralPile", []);
        var count = main.Count(id => all.Find(id)?.Kind == CardKind.Power);
        var fault = main.Length < fewest ? "MinSize" : deck.Piles.GetValueOrDefault("ConjurePile", []).Length > DeckRules.LargestMarket ? "MaxSize" : 3 * count < main.Length ? "MinimumRatio" : 3 * count > 2 * main.Length ? "MinimumNotRatio" : !IsOfPool(deck, run, edition) ? "UnownedCards" : null;
        return new DeckValidationResult(deck.DeckID, Format, "Sealed", fault is null, fault is null ? [] : [new($"deck.fault.{fault}", fault, [])]);
    }

    /// <summary>The deck as it is kept: with an identifier and a picture, and without what nobody plays with.</summary>
    public static SerializableDeck Keep(SerializableDeck deck, Run run, Edition edition) => deck with
    {
        DeckID = run.Deck?.DeckID ?? Guid.NewGuid(),
        Piles = deck.Piles.Where(static pile => pile.Key != "LimitedCollectionPile").ToDictionary(),
        Attributes = Array.Exists(deck.Attributes, static attribute => attribute.Name == CardAttributes.Picture)
            ? deck.Attributes
            : [.. deck.Attributes, new(CardAttributes.Picture, Pictures.Of(run.Collection.Select(Printings.Of(edition.Set).Find).OfType<Printed>().MaxBy(static card => card.Card.Rarity)!.Card))],
    };

    /// <summary>The computer has opened as many packs, and plays their best two colours.</summary>
    public static MatchSetup SetupAgainst(IReadOnlyList<Printed> deck, LocalServer server)
    {
        var (all, rules, random) = (server.Cards.Set, server.Content.Get<Economy>().Packs, Random.Shared);
        var printings = Printings.Of(all);
        Printed[] pool = [.. Enumerable.Range(0, 6).SelectMany(_ => rules.Draw(all, all.Sets.Keys.Min(), static _ => 0, hasLegend: false, random)).Select(card => printings.Find(card.ID)!)];
        var colors = Enum.GetValues<Color>();
        var (one, other) = colors.SelectMany(one => colors.Where(other => other > one).Select(other => (one, other))).MaxBy(pair => pool.Count(card => fits(card, pair.one, pair.other)));
        Printed[] chosen = [.. pool.Where(card => fits(card, one, other)).OrderByDescending(static card => card.IsUnit).ThenByDescending(static card => card.Card.Rarity).Take(fewest - power)];
        Printed[] basics = [.. all.Cards.Where(static card => card is { Kind: CardKind.Power, Rarity: Rarity.Basic }).Select(card => printings.Find(card.ID)!).Where(card => fits(card, one, other))];
        return new MatchSetup(
            (ulong)random.NextInt64(),
            new PlayerSetup(deck),
            new PlayerSetup([.. chosen, .. Enumerable.Range(0, Math.Max(power, fewest - chosen.Length)).Select(i => basics[i % basics.Length])]));
    }

    private static bool fits(Printed card, Color one, Color other) =>
        Enum.GetValues<Color>().All(color => color == one || color == other || card.Influence[(int)color] == 0) && (card.Kind != CardKind.Power || card.Card.Rarity == Rarity.Basic);

    private static IEnumerable<Guid> playedIn(SerializableDeck deck) => deck.Piles.GetValueOrDefault("GeneralPile", []).Concat(deck.Piles.GetValueOrDefault("ConjurePile", []));

    private static bool isBasic(Printed? card) => card?.Card.Rarity == Rarity.Basic;
}
