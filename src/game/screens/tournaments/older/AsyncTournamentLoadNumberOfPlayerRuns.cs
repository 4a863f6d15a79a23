using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.tournaments.older;

/// <summary>How often the player has entered a tournament of the older kind.</summary>
public sealed class AsyncTournamentLoadNumberOfPlayerRuns(TournamentID tournamentID) : IAsyncData
{
    private bool asked;

    public bool Initialized { get; private set; }

    public TournamentID TournamentID => tournamentID;

    public int Runs { get; private set; }

    public void Request()
    {
        if (!asked)
        {
            asked = true;
            var session = SessionProvider.Find();
            session.AddListener<AsyncTournamentNumberOfPlayerRuns>(take);
            session.Write(new GetNumberOfPlayerRuns(tournamentID));
        }
    }

    private void take(AsyncTournamentNumberOfPlayerRuns answer)
    {
        if (tournamentID.Equals(answer.TournamentID))
        {
            SessionProvider.Find().RemoveListener<AsyncTournamentNumberOfPlayerRuns>(take);
            (Runs, Initialized) = (answer.Runs, true);
        }
    }
}
