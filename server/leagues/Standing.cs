namespace vantrel.server.leagues;

/// <summary>How an account stands on one ladder.</summary>
internal sealed record Standing
{
    public const int PlacementMatches = 3;

    /// <summary>0 for one that has never been played for.</summary>
    public int Season { get; init; }

    public int Score { get; init; }

    public int Previous { get; init; }

    /// <summary>Of the matches that bring the first rank.</summary>
    public int Played { get; init; }

    public int Won { get; init; }

    public bool IsPlaced { get; init; }

    public bool HasJustBeenPlaced { get; init; }

    /// <summary>Whether the player hasn't played for it since the season began. Such a season passes them by: it brings nothing, and costs no league.</summary>
    public bool IsIdle { get; init; }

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
        return this with { Season = season, Score = IsPlaced ? score : 0, Previous = IsPlaced ? score : 0, HasJustBeenPlaced = false, IsIdle = true };
    }
}
