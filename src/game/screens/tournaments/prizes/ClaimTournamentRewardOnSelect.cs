using vantrel.runs.entry;
using vantrel.tournaments.run;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui;

namespace vantrel.tournaments.prizes;

/// <summary>For the buttons that take prizes. While some are being taken there is nothing to press.</summary>
public sealed class ClaimTournamentRewardOnSelect : Subscriber<IDComponent<TournamentID>>, ISelectableValidator
{
    private TournamentRewardsClaimer? rewards;
    private Command? ending;

    public bool Validate => rewards.Exists() && !rewards.ClaimInProgress && ending is null or { Completed: true };

    public bool enabled => Enabled;

    public void Event_ClaimRewards() => goOn(rewards!.ClaimRewards());

    /// <summary>What a run has won so far can be had by ending it.</summary>
    public void Event_CompleteRunAndClaimRewards()
    {
        ending = new ResignCurrentTournamentRun(Model!.ID).ThenMaybe(() => goOn(rewards!.ClaimRewards())).AsCommand();
        CommandUtil.Execute(ending);
    }

    protected override void start() => rewards = Finder.TryFind<TournamentRewardsClaimer>();

    /// <summary>The question around the button, if there is one, goes first.</summary>
    private void goOn(Command command)
    {
        var question = Object.GetComponentInParents<BuyInPromptBehaviour>();

        if (question.Exists())
        {
            question.GoOnWith(command);
        }
        else
        {
            CommandUtil.Execute(command);
        }
    }
}
