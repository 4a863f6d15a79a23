using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.tournaments.older;

/// <summary>How often the player has entered a tournament of the older kind.</summary>
public sealed class AsyncTournamentLoadNumberOfPlayerRuns(TournamentID tournamentID) : IAsyncData, IReceivesInterrupt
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

    /// <summary>Nobody wants to know any more. Where the line is broken, the answer can take long.</summary>
    public void Interrupted()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<AsyncTournamentNumberOfPlayerRuns>(take);
        }
    }

    private void take(AsyncTournamentNumberOfPlayerRuns answer)
    {
        if (tournamentID.Equals(answer.TournamentID))
        {
            Interrupted();
            (Runs, Initialized) = (answer.Runs, true);
        }
    }
}
