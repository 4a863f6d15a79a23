using vantrel.prompts;
using vantrel.runs.entry;
using vrk.core.data;
using vrk.core.ids;
using vrk.engine.ui;

namespace vantrel.tournaments.entry;

/// <summary>Leads from the question whether to begin a run into a tournament. That begins once the question has gone.</summary>
public sealed class EnterTournamentsOnSelect : Subscriber<IDComponent<TournamentID>>
{
    public void Event_EnterTournament()
    {
        var question = Object.GetComponentInParents<BuyInPromptBehaviour>();

        if (Model is null)
        {
            Log.Error("Tournament buy-in failed due to missing data.");
        }
        else if (question.Exists())
        {
            this.GetComponentOrThrow<Button>().Interactable = false;
            question.GoOnWith(TournamentCommands.GetEnterTournamentCommand(Model.ID).WithSpinnerWithoutMessage(VantrelModalScope.Session));
        }
    }
}
