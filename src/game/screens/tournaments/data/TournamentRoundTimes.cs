using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>When a round is played.</summary>
public sealed record TournamentRoundTimes(int RoundNumber, TournamentRoundID? RoundID)
{
    public required ZarnTime StartTime { get; init; }

    public required ZarnTime EndTime { get; init; }

    public required ZarnTime LastGameStartTime { get; init; }

    /// <summary>Only a live round has such parts.</summary>
    public IReadOnlyList<ZarnTime> SubRoundStartTimes { get; init; } = [];

    /// <summary>Somebody begins it by hand, so nobody knows when.</summary>
    public bool IsAdminTriggeredRound { get; init; }
}
