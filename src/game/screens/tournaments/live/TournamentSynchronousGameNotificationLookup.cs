/*
 * Finds the calls to a match for one tournament entry, leaving out those whose forced start has
 * come.
 */
using vantrel.notifications.data;
using vrk.core.ids;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>The match of a run that waits for the player.</summary>
public sealed class TournamentSynchronousGameNotificationLookup(TournamentID tournamentID, TournamentEntryID entryID) : NotificationLookup
{
    protected override IEnumerable<Notification> getMatchingNotifications()
    {
        // Read once, before the lazy filter runs, so each notification is measured against the
        // same moment.
        var now = VantrelTournamentTimeUtil.Now;
        return notifications.All.Where(one =>
            one.Payload is TournamentV2MatchReady call && tournamentID.Equals(call.TournamentID) && entryID.Equals(call.PlayerID) && call.ForceStartAt > now);
    }
}
