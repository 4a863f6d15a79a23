using vantrel.tournaments.data;
using vantrel.ui.links;

namespace vantrel.tournaments.run;

/// <summary>Opens the web page of a tournament.</summary>
public sealed class OpenTournamentURLOnSelect : Subscriber<TournamentURLData>
{
    public void Event_OpenTournamentURL()
    {
        if (Model is { URL.Length: > 0 })
        {
            GoToUrl.Open(Model.URL);
        }
    }
}
