/*
 * Opens the bracket prompt for the round that this button is bound to, and keeps the command so
 * that further presses do nothing until it has completed.
 */
using vantrel.tournaments.data;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.bracket;

/// <summary>Shows how a live round stands, once at a time.</summary>
public sealed class ShowSynchronousViewButton : Subscriber<TournamentRoundData>
{
    private Command? runningDisplayCommand;

    public void Event_ShowBracket()
    {
        // A command that is null or completed doesn't match the pattern, so the first press and
        // later ones pass.
        if (Model is null || runningDisplayCommand is { Completed: false })
        {
            return;
        }

        runningDisplayCommand = new DisplayTournamentBracketViewPrompt(
            Model.GetOne<IDComponent<TournamentID>>().ID, Model.TryGetOne<TournamentProgressData>()?.EntryID, Model);
        CommandUtil.Execute(runningDisplayCommand);
    }
}
