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

    /// <summary>Everybody with a rank in the season of this account, the best first. Who has the same score has the same place.</summary>
    public LeaderBoardEntry[] Of(string board, Account account)
    {
        var (ladder, moment) = (Ladders[board], server.Calendar.NowFor(account));
        var season = Season.Of(moment);
        var all = server.Content.Get<Rivals>().On(ladder, season, moment)
            .Concat(people(account, ladder, season.Number))
            .OrderByDescending(static one => one.Score);
        var (places, place, score) = (new List<LeaderBoardEntry>(), 0, int.MaxValue);

        foreach (var one in all)
        {
            (place, score) = one.Score == score ? (place, score) : (places.Count + 1, one.Score);
            places.Add(new LeaderBoardEntry(one.ID, one.Name, place, one.HasBounty ? "-" : $"{place}", one.Score));
        }

        return [.. places];
    }

    private IEnumerable<Contender> people(Account account, string ladder, int season) =>
        Leagues.All(account.Database)
            .Where(one => one.Standings.GetValueOrDefault(ladder) is { IsPlaced: true } standing && standing.Season == season)
            .Select(one => new Contender(one.ID, one.Name, one.Standings[ladder].Score) { HasBounty = server.Accounts.Find(one.ID)?.Read<bool>(AccountAttributes.HasBounty) == true });
}

/// <param name="Rank">From 1; below that the player has none.</param>
/// <param name="DisplayRank">As players read it; "-" for who has a bounty on them.</param>
internal sealed record LeaderBoardEntry(Guid AccountID, string Username, int Rank, string DisplayRank, double Score);
