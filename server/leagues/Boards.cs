using System.Collections.Concurrent;
using vantrel.server.accounts;

namespace vantrel.server.leagues;

/// <summary>Who is how far on each ladder.</summary>
internal sealed class Boards(LocalServer server)
{
    /// <summary>The ladders by the names of their boards.</summary>
    public static readonly Dictionary<string, string> Ladders = new()
    {
        ["LimitedLeaderboard"] = "Draft",
        ["RankedLeaderboard"] = "Constructed",
        ["ExpeditionLeaderboard"] = "Expedition",
    };

    /// <summary>To read how everybody stands takes longer than all else that a screen asks for, so what others have won since may be missing.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    private readonly ConcurrentDictionary<(string Ladder, int Season), (DateTimeOffset Moment, Contender[] All)> known = [];

    /// <summary>Everybody with a rank in the season of this account, the best first. Who has the same score has the same place.</summary>
    public IEnumerable<LeaderBoardEntry> Of(string board, Account account)
    {
        var (index, place, score) = (0, 0, int.MaxValue);

        foreach (var one in allWith(account, Ladders[board]))
        {
            index++;
            (place, score) = one.Score == score ? (place, score) : (index, one.Score);
            yield return new LeaderBoardEntry(one.ID, one.Name, place, one.HasBounty ? "-" : $"{place}", one.Score);
        }
    }

    /// <summary>The account itself stands as it does now.</summary>
    private IEnumerable<Contender> allWith(Account account, string ladder)
    {
        var season = Season.Of(server.Calendar.NowFor(account));
        var self = Leagues.ContenderOf(account, ladder, season.Number);

        foreach (var other in allIn(account, ladder, season).Where(one => one.ID != account.ID))
        {
            if (self?.Score >= other.Score)
            {
                yield return self;
                self = null;
            }

            yield return other;
        }

        if (self is not null)
        {
            yield return self;
        }
    }

    private Contender[] allIn(Account account, string ladder, Season season)
    {
        var now = server.Time.GetUtcNow();

        if (!known.TryGetValue((ladder, season.Number), out var last) || now - last.Moment > patience)
        {
            var rivals = server.Content.Get<Rivals>().On(ladder, season, server.Calendar.NowFor(account));
            last = (now, [.. rivals.Concat(Leagues.Contenders(account.Database, ladder, season.Number)).OrderByDescending(static one => one.Score)]);
            known[(ladder, season.Number)] = last;
        }

        return last.All;
    }
}

/// <param name="Rank">From 1; below that the player has none.</param>
/// <param name="DisplayRank">As players read it; "-" for who has a bounty on them.</param>
internal sealed record LeaderBoardEntry(Guid AccountID, string Username, int Rank, string DisplayRank, double Score);
