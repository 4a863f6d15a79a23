using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.runs.table;

namespace vantrel.server.tournaments;

/// <summary>Decks that are built of a few packs. Basic power cards are there for everybody.</summary>
internal static class SealedDecks
{
    /// <summary>Gives the player packs of one kind.</summary>
    public static TournamentRun Give(TournamentRun run, Guid pack, int count, LocalServer server)
    {
        var (cards, rules) = (server.Cards.Set, server.Content.Get<Economy>().Packs);
        var (drawn, packs) = (new List<Guid>(), new List<SealedPack>());

        // It may have been taken out since it was offered.
        var product = cards.Packs.FirstOrDefault(one => one.ID == pack) ?? cards.Packs[^1];

        for (var i = 0; i < count; i++)
        {
            Guid[] contents = [.. rules
                .Draw(cards, product.Set, id => drawn.Count(one => one == id), server.Chance.Next(rules.LegendOneIn) == 0, server.Chance)
                .Select(static card => card.ID)];
            drawn.AddRange(contents);
            packs.Add(new SealedPack(Guid.NewGuid(), product.ID, contents));
        }

        return run with { Collection = [.. run.Collection, .. drawn], Packs = [.. run.Packs, .. packs], PacksGiven = run.PacksGiven + count };
    }

    /// <summary>Gives the player the packs of a stretch of a league's time, unless they have them.</summary>
    public static TournamentRun Give(TournamentRun run, Interval interval, LocalServer server) => run.Intervals.Contains(interval.ID)
        ? run
        : interval.Products.CountBy(static product => product).Aggregate(
            run with { Intervals = [.. run.Intervals, interval.ID] }, (given, product) => Give(given, product.Key, product.Value, server));

    /// <summary>Whether the player has all cards of the deck.</summary>
    public static bool IsOfPool(SerializableDeck deck, TournamentRun run, Edition edition) => DeckRules.IsWithin(
        deck.Piles.GetValueOrDefault(DeckPiles.General, []).Concat(deck.Piles.GetValueOrDefault(DeckPiles.Market, [])), run.Collection, edition);

    /// <summary>The deck as it is kept: with an identifier and a picture, and without what nobody plays with.</summary>
    public static SerializableDeck Keep(SerializableDeck deck, TournamentRun run, Edition edition) => deck with
    {
        DeckID = run.Deck?.DeckID ?? Guid.NewGuid(),
        Piles = deck.Piles.Where(static pile => pile.Key != DeckPiles.Pool).ToDictionary(),
        Attributes = Array.Exists(deck.Attributes, static attribute => attribute.Name == CardAttributes.Picture)
            ? deck.Attributes
            : [.. deck.Attributes, new(
                CardAttributes.Picture,
                Pictures.Of(run.Collection.Select(Printings.Of(edition.Set).Find).OfType<Printed>().MaxBy(static card => card.Card.Rarity)!.Card))],
    };

    /// <summary>The computer has opened as many packs, and plays their best two colours.</summary>
    public static MatchSetup SetupAgainst(IReadOnlyList<Printed> deck, int packs, LocalServer server)
    {
        var (all, rules, random) = (server.Cards.Set, server.Content.Get<Economy>().Packs, server.Chance);
        var printings = Printings.Of(all);
        Printed[] pool = [.. Enumerable.Range(0, packs).SelectMany(_ => rules.Draw(all, all.Sets.Keys.Min(), static _ => 0, hasLegend: false, random))
            .Select(card => printings.Find(card.ID)!)];
        return new MatchSetup((ulong)random.NextInt64(), new PlayerSetup(deck), new PlayerSetup(Pool.BestDeck(pool).Deck));
    }
}
