namespace vantrel.server.leagues;

/// <summary>How an account stands on one ladder.</summary>
internal sealed record Standing
{
    public const int PlacementMatches = 3;

    /// <summary>0 for one that has never been played for.</summary>
    public int Season { get; init; }

    /// <summary>The latest one for which it has been good, if this machine's clock was set back since; else 0.</summary>
    public int Latest { get; init; }

    public int Score { get; init; }

    public int Previous { get; init; }

    /// <summary>Of the matches that bring the first rank.</summary>
    public int Played { get; init; }

    public int Won { get; init; }

    public bool IsPlaced { get; init; }

    public bool HasJustBeenPlaced { get; init; }

    /// <summary>
    /// Whether it is good for a season. One of a season to come was stored while this machine's clock was wrong, or the clock is wrong now: it
    /// has begun then all the same.
    /// </summary>
    public bool IsOf(int season) => Season >= season || Latest == season;

    public Standing In(int season) => season == Season ? this : this with { Season = season, Latest = Math.Max(Latest, Season) };

    /// <summary>The latest season before one for which it has been good.</summary>
    public int LastBefore(int season) => Latest < season ? Math.Max(Season, Latest) : Season;

    /// <summary>After a match.</summary>
    public Standing Next(bool hasWon, bool isDraw, Ladder ladder)
    {
        if (!IsPlaced)
        {
            var (played, won) = (Played + 1, Won + (hasWon ? 1 : 0));
            return played < PlacementMatches
                ? this with { Played = played, Won = won }
                : this with { Played = played, Won = won, IsPlaced = true, HasJustBeenPlaced = true, Score = Ladder.FirstScores[won], Previous = 0 };
        }

        var league = ladder.LeagueOf(Score);
        var change = isDraw ? 0 : hasWon ? Ladder.Win : -league.Loss;

        // Nobody falls out of a league before the season ends.
        return this with { HasJustBeenPlaced = false, Previous = Score, Score = Math.Max(Score + change, league.From) };
    }

    /// <summary>In a new season it goes on from the highest step of the league below.</summary>
    public Standing Begin(int season, Ladder ladder)
    {
        var from = ladder.LeagueOf(Score).From;
        var score = from == 0 ? 0 : from - Ladder.Step;
        return this with { Season = season, Latest = 0, Score = IsPlaced ? score : 0, Previous = IsPlaced ? score : 0, HasJustBeenPlaced = false };
    }
}
