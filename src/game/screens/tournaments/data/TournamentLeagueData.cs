using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>The stretches of time in which a league is played. What is asked for follows the clock.</summary>
public sealed class TournamentLeagueData : DataComponent
{
    /// <param name="round">The round.</param>
    /// <param name="player">The player's run; null if there is none.</param>
    /// <param name="tiebreakersRemaining">Null if they follow from the run.</param>
    public TournamentLeagueData(TournamentV2RoundData round, TournamentV2Player? player, int? tiebreakersRemaining = null)
    {
        IsLeagueTournament = round.LeagueData is not null;
        Intervals = [.. (round.LeagueData?.Intervals ?? []).Select(static (interval, i) => new VantrelLeagueIntervalData(
            i, interval.StartTime, interval.EndTime, interval.GamesPerInterval, interval.TiebreakerGamesPerInterval, interval.ProductsGivenAtStart))];

        if (tiebreakersRemaining is { } left)
        {
            TiebreakersRemaining = left;
        }
        else if (player is not null && CurrentInterval() is { } current)
        {
            TiebreakersRemaining = Math.Max(0, current.NumTiebreakerGames - player.Matches.Count(match =>
                match is { Tiebreaker: true, Winner: not null } && match.EndTime >= current.StartTime && match.EndTime < current.EndTime));
        }
    }

    public bool IsLeagueTournament { get; }

    /// <summary>-1 if nobody knows.</summary>
    public int TiebreakersRemaining { get; } = -1;

    public IReadOnlyList<VantrelLeagueIntervalData> Intervals { get; }

    /// <summary>Between two, and after all, it is the last one; null before the first.</summary>
    public VantrelLeagueIntervalData? CurrentInterval()
    {
        if (Intervals.Count == 0 || VantrelTournamentTimeUtil.Now is var now && now < Intervals[0].StartTime)
        {
            return null;
        }

        for (var i = 0; i < Intervals.Count; i++)
        {
            if (Intervals[i].StartTime <= now && now < Intervals[i].EndTime)
            {
                return Intervals[i];
            }
        }

        return Intervals[^1];
    }

    /// <summary>Null if all have begun.</summary>
    public TimeSpan? TimeToNextInterval()
    {
        var now = VantrelTournamentTimeUtil.Now;

        for (var i = 0; i < Intervals.Count; i++)
        {
            if (Intervals[i].StartTime > now)
            {
                return Intervals[i].StartTime - now;
            }
        }

        return null;
    }

    /// <summary>Those of all stretches that have begun.</summary>
    public int TotalCurrentlyAvailableMatches()
    {
        var (now, matches) = (VantrelTournamentTimeUtil.Now, 0);

        for (var i = 0; i < Intervals.Count && Intervals[i].StartTime <= now; i++)
        {
            matches += Intervals[i].NumGames;
        }

        return matches;
    }
}
