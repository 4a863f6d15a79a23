using vrk.core.ids;

namespace vantrel.tournaments.bracket;

/// <summary>A live round in which everybody plays to the end.</summary>
public sealed class TournamentSwissData(TournamentID tournamentID, TournamentRoundID? roundID, TournamentShardID? shardID)
    : TournamentSynchronousRoundsData(tournamentID, roundID, shardID)
{
    /// <summary>The number of the first part; 0 if there is none, like the other.</summary>
    public int FirstRound => RoundMatches.Count == 0 ? 0 : RoundMatches.Keys[0];

    public int EndingRound => RoundMatches.Count == 0 ? 0 : RoundMatches.Keys[^1];

    public override bool AllSubRoundsComplete =>
        NumSubRounds == RoundMatches.Count
            && RoundMatches.TryGetValue(NumSubRounds - 1, out var last)
            && last.TrueForAll(static match => match.Winner is not null);
}
