using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.matches.live;

namespace vantrel.server.tournaments.live;

/// <summary>
/// Decides who plays whom in live rounds. The computer takes the seats that are left: nobody is out because its players have been just as good.
/// </summary>
internal sealed class Seating(LocalServer server)
{
    private TournamentTable table => server.Content.Get<TournamentTable>();

    /// <summary>The groups that play each other, with the best seed first. They are the same each time for the same people.</summary>
    public IReadOnlyList<IReadOnlyList<Seated>> Of(HeldTournament held, IReadOnlyList<(Account Account, TournamentRun Run)> people) =>
        held.Of.HasQualifier ? [ofTheBest(held, people)] : byLot(held, people);

    private IReadOnlyList<Seated> ofTheBest(HeldTournament held, IReadOnlyList<(Account Account, TournamentRun Run)> people)
    {
        var (ranking, seats) = (server.Tournaments.Ranking, held.Of.Live!.Seats);
        var qualified = people.Where(one => server.Points.AreEnough(one.Account, held.LastStart)).Select(static one => one.Account.ID).ToHashSet();

        // Where somebody's points bring them in, the worst of the computer's players makes room. Seeds go by how good all have been.
        return distinguish(ranking.Of(held).Where(isIn).OrderByDescending(static one => one.Wins).ThenBy(static one => one.Losses).ThenBy(isComputer).Index()
            .OrderBy(one => qualified.Contains(one.Item.AccountID) ? 0 : one.Index < seats && !isComputer(one.Item) ? 1 : 2)
            .Take(seats).OrderBy(static one => one.Index).Select(one => ranking.Show(one.Item))
            .Select(one => new Seated(one.AccountID, one.Name, one.Picture)
            {
                Run = people.FirstOrDefault(player => player.Account.ID == one.AccountID).Run?.ID,
            }));

        // Only those whom the computer plays have a name in the standings.
        static bool isComputer(TournamentStanding one) => one.Name.Length > 0;

        // Whoever has given up keeps their place there.
        bool isIn(TournamentStanding one) => isComputer(one) || people.Any(player => player.Account.ID == one.AccountID);
    }

    private List<IReadOnlyList<Seated>> byLot(HeldTournament held, IReadOnlyList<(Account Account, TournamentRun Run)> people)
    {
        var (groups, seats, dice) = (new List<IReadOnlyList<Seated>>(), held.Of.Live!.Seats, held.Chance());

        foreach (var group in dice.Shuffled(people).Chunk(seats))
        {
            var computers = dice.Shuffled(Enumerable.Range(0, table.Players.Count)).Take(seats - group.Length)
                .Select(number =>
                    new Seated(StableID.Of($"{held.ID} {number}"), table.Players[number], Pictures.Of(table.Portraits[number % table.Portraits.Count]))
                    {
                        Strength = 25 + number,
                    });
            groups.Add(distinguish(dice.Shuffled(computers.Concat(group.Select(seatOf)))));
        }

        return groups;

        Seated seatOf((Account Account, TournamentRun Run) one)
        {
            var player = Participants.PersonOf(one.Account, server.Cards);
            return new(player.AccountID, player.Name, player.Avatar.Picture) { Run = one.Run.ID };
        }
    }

    /// <summary>Nobody meets somebody whom the computer plays and who looks like themselves.</summary>
    private IReadOnlyList<Seated> distinguish(IEnumerable<Seated> players)
    {
        Seated[] all = [.. players];
        string[] own = [.. all.Where(static one => one.Run is not null).Select(static one => one.Picture)];
        string[] others = [.. table.Portraits.Select(Pictures.Of).Except(own)];
        return [.. all.Select((one, i) => one.Run is null && own.Contains(one.Picture) && others.Length > 0
            ? one with { Picture = others[i % others.Length] }
            : one)];
    }
}
