/*
 * Writes one line for each active tournament into a text, in the order of TournamentSort. It is
 * built anew on every frame, so phases, remaining times and scores keep up without anything having
 * to announce a change.
 */
using vrk.engine.drawing;
using vantrel.tournaments;
using vantrel.tournaments.data;
using vrk.core.ids;

namespace vantrel.scenes;

/// <summary>Tells of each tournament that the server offers where it stands now.</summary>
public sealed class TournamentReport : Component
{
    [Authored]
    private Text words = null!;

    protected override void OnFrame() =>
        words.Value = string.Join(
            '\n', VantrelTournamentUtil.ActiveTournaments.Order(Comparer<TournamentID>.Create(VantrelTournamentUtil.TournamentSort)).Select(describe));

    private static string describe(TournamentID id)
    {
        // Asked from the last phase back to the first, since a tournament that is over has also
        // opened and closed its entry. The other way round, it would still read "open".
        var phase = VantrelTournamentTimeUtil.HasEnded(id) ? "over"
            : VantrelTournamentTimeUtil.EntryHasClosed(id) ? "closed"
            : VantrelTournamentTimeUtil.EntryHasOpened(id) ? "open"
            : "not open yet";
        var progress = VantrelTournamentUtil.GetCurrentProgressData(id);
        var times = new TournamentTimeData(TournamentsV2Provider.Find().GetTournamentDefinition(id)!, -1);
        return $"{VantrelTournamentUtil.GetInternalTournamentName(id)}: {phase}, until the end {VantrelTournamentUtil.GetTimeDisplayFromZarnTime(times.LastRoundEndTime)}"
            + (progress.IsParticipating ? $", {progress.CurrentRoundWins} wins, {progress.CurrentRoundLosses} losses" : "");
    }
}
