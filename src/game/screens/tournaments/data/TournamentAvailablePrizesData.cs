/*
 * Answers from cached flags whether prizes wait for the player, and works them out again only when
 * a version moves. Both flags and Version go through refresh first, which asks
 * VantrelTournamentUtil for the two kinds together; AnyAvailable and ToString get there through
 * the flags.
 */
using vrk.core.ids;
using vrk.core.notifications;

namespace vantrel.tournaments.data;

/// <summary>Whether the player has won something that they haven't taken. It follows what the server tells.</summary>
public sealed class TournamentAvailablePrizesData(TournamentID tournamentID, TournamentEntryID? entryID, int playerRank) : VersionedDataComponent
{
    private readonly Notifications notifications = Notifications.Find();
    private bool runPrizesAvailable;
    private bool leaderboardPrizesAvailable;
    private ulong cachedVersion;

    public TournamentID TournamentID => tournamentID;

    /// <summary>Whose prizes they are; null for none.</summary>
    public TournamentEntryID? EntryID => entryID;

    public bool RunPrizesAvailable
    {
        get
        {
            refresh();
            return runPrizesAvailable;
        }
    }

    public bool LeaderboardPrizesAvailable
    {
        get
        {
            refresh();
            return leaderboardPrizesAvailable;
        }
    }

    public bool AnyAvailable => RunPrizesAvailable || LeaderboardPrizesAvailable;

    public override ulong Version
    {
        // Refreshes too, so that whoever compares versions sees a change without having read a
        // flag.
        get
        {
            refresh();
            return cachedVersion;
        }
    }

    public override string ToString() =>
        $"{nameof(TournamentAvailablePrizesData)}: Run Prizes: {RunPrizesAvailable} Leaderboard Prizes: {LeaderboardPrizesAvailable}";

    private void refresh()
    {
        // The sum covers two sources: if notifications go from 4 to 5 while the providers stay at
        // 7, 11 becomes 12 and both flags are asked for anew.
        var version = notifications.Version + VantrelTournamentUtil.ProvidersVersion;

        if (version != cachedVersion)
        {
            cachedVersion = version;
            runPrizesAvailable = VantrelTournamentUtil.RunPrizesAvailable(tournamentID, entryID);
            leaderboardPrizesAvailable = VantrelTournamentUtil.LeaderboardPrizesAvailable(tournamentID, playerRank);
        }
    }
}
