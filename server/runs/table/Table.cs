using vantrel.server.cards;
using vantrel.server.economy.packs;
using vantrel.server.matches.state;

namespace vantrel.server.runs.table;

/// <summary>
/// Players who share packs. Each takes a card from the pack before them and hands the rest on, to the left and to the right by turns, until all
/// packs are empty. Whoever isn't there to choose does so by a taste of their own, at once.
/// </summary>
/// <param name="Seed">Of the tastes.</param>
/// <param name="Closed">The packs that have yet to be opened, one for each seat in each round.</param>
/// <param name="Open">What lies before each seat.</param>
/// <param name="Picks">What each seat has taken, in its order.</param>
internal sealed record Table(
    ulong Seed, IReadOnlyList<IReadOnlyList<Guid[]>> Closed, IReadOnlyList<Guid[]> Open, IReadOnlyList<Guid[]> Picks)
{
    public const int Seats = 8;
    public const int PackSize = 12;

    /// <summary>Who has chosen already, and waits for the others.</summary>
    public IReadOnlyDictionary<int, Guid> Chosen { get; init; } = new Dictionary<int, Guid>();

    /// <summary>Those of people for whom the others wait.</summary>
    public IReadOnlyList<int> People { get; init; } = [0];

    /// <summary>How many packs each seat has opened.</summary>
    public int Round { get; init; } = 1;

    public int Rounds => Round + Closed.Count;

    public bool IsOver => Open[0].Length == 0;

    /// <summary>
    /// Sits everybody down. The packs are those of the store, without what else is in them, and without cards that need a market: drafted decks have none.
    /// </summary>
    /// <param name="sets">Which pack everybody opens in each round.</param>
    /// <param name="random">Nobody may be able to tell by their first pack what is in the others, so no short seed will do.</param>
    public static Table Begin(CardSet cards, PackRules rules, IReadOnlyList<int> sets, Random random)
    {
        var useful = cards with { Cards = [.. cards.Cards.Where(static card => !card.FetchesFromMarket)] };
        var packs = sets.Select(set => Enumerable.Range(0, Seats).Select(_ => rules.Draw(
            useful, set, static _ => 0, random.Next(rules.LegendOneIn) == 0, random).Select(static card => card.ID).ToArray()).ToArray()).ToArray();
        return new Table((ulong)random.NextInt64(), packs[1..], packs[0], [.. Enumerable.Repeat(Array.Empty<Guid>(), Seats)]);
    }

    /// <summary>The table with the cards that there are now.</summary>
    public Table With(Printings all) => this with
    {
        Closed = [.. Closed.Select(packs => packs.Select(all.WithStandIns).ToArray())],
        Open = [.. Open.Select(all.WithStandIns)],
        Picks = [.. Picks.Select(all.WithStandIns)],
        Chosen = Chosen.ToDictionary(static one => one.Key, one => all.WithStandIns([one.Value])[0]),
    };

    /// <summary>What a seat can choose from; nothing while it waits for others.</summary>
    public Guid[] OfferTo(int seat) => Chosen.ContainsKey(seat) ? [] : Open[seat];

    /// <summary>Somebody takes a card that they have been offered. Once all people have, everybody hands on what they have left.</summary>
    public Table Pick(int seat, Guid card, Printings all)
    {
        var chosen = new Dictionary<int, Guid>(Chosen) { [seat] = card };

        if (People.Any(person => !chosen.ContainsKey(person)))
        {
            return this with { Chosen = chosen };
        }

        for (var other = 0; other < Seats; other++)
        {
            if (!chosen.ContainsKey(other))
            {
                chosen[other] = TasteOf(other, all);
            }
        }

        Guid[][] left = [.. Open.Select((pack, of) => without(pack, chosen[of]))];
        var next = this with { Chosen = new Dictionary<int, Guid>(), Picks = [.. Picks.Select((picks, of) => (Guid[])[.. picks, chosen[of]])] };
        var step = Round % 2 == 1 ? 1 : Seats - 1;
        return left[0].Length > 0 ? next with { Open = [.. Enumerable.Range(0, Seats).Select(of => left[(of + step) % Seats])] }
            : Closed.Count > 0 ? next with { Open = Closed[0], Closed = [.. Closed.Skip(1)], Round = Round + 1 }
            : next with { Open = left };
    }

    /// <summary>What the computer would take on a seat.</summary>
    public Guid TasteOf(int seat, Printings all) =>
        new Taste(Seed + (ulong)seat).Pick([.. Open[seat].Select(id => all.Find(id)!)], [.. Picks[seat].Select(id => all.Find(id)!)]).Card.ID;

    private static Guid[] without(Guid[] pack, Guid card)
    {
        var place = Array.IndexOf(pack, card);
        return [.. pack[..place], .. pack[(place + 1)..]];
    }
}
