using vantrel.server.accounts;
using vantrel.server.matches.live;

namespace vantrel.server.tournaments;

/// <summary>Who is how good in the tournaments, people and those whom the computer plays.</summary>
internal sealed class Ranking(TournamentRuns runs, LocalServer server)
{
    /// <summary>However many a client wants to see.</summary>
    private const int most = 200;

    private TournamentTable table => server.Content.Get<TournamentTable>();

    private DateTimeOffset now => server.Time.GetUtcNow();

    /// <summary>The best first. What people look like only <see cref="Show"/> finds out.</summary>
    public IReadOnlyList<TournamentStanding> Of(HeldTournament held)
    {
        var people = runs.BestIn(held.ID);

        if (held.Of.Live is null)
        {
            return Standings.Of(held, table, now, people);
        }

        // Those who are in the live round have left all others behind.
        var live = server.LiveRounds.Kept.StandingsOf(held.ID);
        var others = held.Of.HasQualifier ? Standings.Of(held, table, now, people) : people;
        return [.. live, .. others.ExceptBy(live.Select(static one => one.AccountID), static one => one.AccountID)];
    }

    /// <summary>From 1, as in the standings; null if they aren't in them.</summary>
    public int? PlaceOf(Account account, HeldTournament held) => held.Of.Live is not null ? Standings.RankOf(Of(held), account.ID)
        : TournamentRuns.BestOf(account, held.ID) is { } best ? 1 + runs.CountBetter(best) + Standings.CountBetterComputers(held, table, now, best) : null;

    /// <summary>The best of a tournament, and the player; null if they have no place there.</summary>
    /// <param name="count">How many.</param>
    public (IReadOnlyList<Placed> Best, Placed? Own) BestOf(Guid tournament, Account account, int count)
    {
        var all = allIn(tournament);
        var place = Standings.RankOf(all, account.ID);
        return ([.. all.Take(Math.Clamp(count, 0, most)).Select((one, i) => new Placed(i + 1, Show(one)))], place is { } own
            ? new Placed(own, Show(all[own - 1]))
            : null);
    }

    /// <summary>Those who have gone on into the live round, the best first; nobody before it.</summary>
    public IEnumerable<Placed> QualifiersOf(Guid tournament) => server.LiveRounds.Kept.StandingsOf(tournament).Select((one, i) => new Placed(i + 1, Show(one)));

    /// <summary>The player with so many next to them; nobody if they have no place there.</summary>
    public IEnumerable<Placed> Around(Guid tournament, Account account, int above, int below)
    {
        var all = allIn(tournament);
        var (from, to) = Standings.RankOf(all, account.ID) is { } place ? (place - Math.Clamp(above, 0, most), place + Math.Clamp(below, 0, most)) : (1, 0);
        return all.Index().Take(to).Skip(from - 1).Select(one => new Placed(one.Index + 1, Show(one.Item)));
    }

    /// <summary>Somebody in the standings with name and picture. It takes a while, and most of them nobody looks at.</summary>
    public TournamentStanding Show(TournamentStanding one)
    {
        if (one.Name.Length > 0 || server.Accounts.Find(one.AccountID) is not { } account)
        {
            return one;
        }

        var player = Participants.PersonOf(account, server.Cards);
        return one with { Name = player.Name, Picture = player.Avatar.Picture };
    }

    private IReadOnlyList<TournamentStanding> allIn(Guid tournament) => server.Tournaments.Find(tournament) is { } held ? Of(held) : [];
}

/// <param name="Place">From 1.</param>
internal readonly record struct Placed(int Place, TournamentStanding Player);
