using vantrel.tournaments.older;
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments;

/// <summary>Where a tournament stands in time. It moves on by itself, so views ask again and again.</summary>
public static class VantrelTournamentTimeUtil
{
    /// <summary>The server's time.</summary>
    public static ZarnTime Now => SessionProvider.Find().ServerTimeNow;

    public static bool IsVisible(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? stateOf(id) is not (States.BeforePreview or States.Hidden)
        : definitionOf(id)?.TimingData is { } times && times.BecomeVisibleTime <= Now && Now < times.DisappearTime;

    public static bool IsInPreview(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? stateOf(id) == States.Preview
        : definitionOf(id) is { TimingData: { } times, EntryData: { } entry } && times.BecomeVisibleTime <= Now && Now < entry.EntryStartTime;

    public static bool EntryHasOpened(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? stateOf(id) >= States.Open
        : definitionOf(id)?.EntryData is { } entry && entry.EntryStartTime <= Now;

    public static bool EntryHasClosed(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? stateOf(id) >= States.EntryClosed
        : definitionOf(id)?.EntryData is { } entry && entry.EntryEndTime <= Now;

    public static bool FirstRoundHasBegun(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? stateOf(id) >= States.Open
        : definitionOf(id)?.RoundData is [{ } first, ..] && first.Start <= Now;

    public static bool HasEnded(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? stateOf(id) >= States.Resolved
        : definitionOf(id)?.RoundData is [.., { } last] && last.End <= Now;

    /// <summary>"Never" for a tournament that nobody knows.</summary>
    public static ZarnTime GetEntryClosingTime(TournamentID id) => VantrelTournamentUtil.IsLegacyTournament(id)
        ? AsyncTournamentsProvider.Find().GetTournamentDefinition(id)?.EntryClosingTime ?? ZarnTime.MaxValue
        : definitionOf(id)?.EntryData?.EntryEndTime ?? ZarnTime.MaxValue;

    /// <summary>Between two rounds it is the next one; -1 if there are no rounds.</summary>
    public static int GetRoundIndexToDisplay(TournamentV2Definition tournament)
    {
        var (now, rounds) = (Now, tournament.RoundData);

        for (var i = 0; i < rounds.Length; i++)
        {
            if (now < rounds[i].End || (i == 0 && now < rounds[i].Start))
            {
                return i;
            }
        }

        return rounds.Length - 1;
    }

    /// <summary>Null if there are no rounds.</summary>
    public static TournamentV2RoundData? GetRoundToDisplay(TournamentV2Definition? tournament) =>
        tournament is { RoundData.Length: > 0 } ? tournament.RoundData[GetRoundIndexToDisplay(tournament)] : null;

    /// <summary>How many players the next round has room for; the smallest number if it isn't played by all at the same time.</summary>
    public static int GetNextRoundCutSize(TournamentV2Definition tournament) =>
        tournament.RoundData is { Length: > 0 } rounds
            && rounds[Math.Min(GetRoundIndexToDisplay(tournament) + 1, rounds.Length - 1)].SynchronousData is { } live
            ? live.MaxSize
            : int.MinValue;

    private static States stateOf(TournamentID id) => AsyncTournamentsProvider.Find().GetTournamentState(id);

    private static TournamentV2Definition? definitionOf(TournamentID id) => TournamentsV2Provider.Find().GetTournamentDefinition(id);
}
