using vantrel.server.matches.state;
using vantrel.server.runs.table;

namespace vantrel.server.tournaments.drafts;

/// <summary>Players of a tournament who share packs before they play.</summary>
/// <param name="Tournament">As it is held that time.</param>
/// <param name="Sets">Which pack everybody opens in each round.</param>
/// <param name="Table">What lies on it. People have the first seats.</param>
/// <param name="Runs">Those of people, by their seats.</param>
internal sealed record DraftTable(Guid ID, Guid Tournament, IReadOnlyList<int> Sets, Table Table, IReadOnlyList<Guid> Runs)
{
    /// <summary>How the picks of each run lie.</summary>
    public IReadOnlyDictionary<Guid, Dictionary<string, Guid[]>> Piles { get; init; } = new Dictionary<Guid, Dictionary<string, Guid[]>>();

    /// <summary>The live round that waits for it; null if there is none.</summary>
    public Guid? Shard { get; init; }

    /// <summary>When those who haven't chosen are given a card, in milliseconds since 1970. Nobody waits for whoever is alone.</summary>
    public long? Due { get; init; }

    /// <summary>The seats that were given the last card because their time was over. If that happens twice running, nobody waits for them any more.</summary>
    public IReadOnlyList<int> Late { get; init; } = [];

    /// <summary>The same with the cards that there are now.</summary>
    public DraftTable With(Printings all) => this with
    {
        Table = Table.With(all),
        Piles = Piles.ToDictionary(
            static run => run.Key, run => run.Value.ToDictionary(static pile => pile.Key, pile => all.WithStandIns(pile.Value))),
    };

    /// <summary>The others wait for somebody, whether or not they have been away.</summary>
    public DraftTable Expect(int seat) => this with { Table = Table with { People = [.. Table.People.Union([seat])] }, Late = [.. Late.Except([seat])] };

    public int SeatOf(Guid run) => Runs.Index().First(one => one.Item == run).Index;
}
