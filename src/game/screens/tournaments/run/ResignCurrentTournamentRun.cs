using System.Collections;
using vantrel.tournaments.messages;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.run;

/// <summary>Ends the player's run. What it has won so far is theirs.</summary>
public sealed class ResignCurrentTournamentRun(TournamentID tournamentID) : Command, IFailable
{
    public ErrorInfo Status => ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        if (VantrelTournamentUtil.CurrentEntryID(tournamentID, requireActive: true) is { } run)
        {
            SessionProvider.Find().Write(new TournamentV2Resign(tournamentID, run));
        }
        else
        {
            Log.Warning($"Attempting to resign tournament {tournamentID} but no entry was supplied");
        }

        yield break;
    }
}
