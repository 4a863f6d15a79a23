using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>How often the player can enter, and has.</summary>
public sealed class TournamentRunData(TournamentV2Definition tournament, int runsStarted, bool currentRunComplete) : DataComponent
{
    /// <summary>Below 0 for as often as they like.</summary>
    public int MaxRuns { get; } = tournament.EntryData?.MaxJoins ?? -1;

    /// <summary>Without the one that goes on.</summary>
    public int RunsStarted => runsStarted;

    public bool CurrentRunComplete => currentRunComplete;

    /// <summary>Whether they can't enter any more.</summary>
    public bool CompletedMaxRuns { get; } = tournament.EntryData?.MaxJoins is >= 0 and var most && runsStarted == most
        && (currentRunComplete || !VantrelTournamentUtil.IsParticipating(tournament.TournamentID!));

    public override string ToString() => $"TournamentRunData\n  MaxRuns {MaxRuns}, RunsStarted {RunsStarted}, Current Complete {CurrentRunComplete}";
}
