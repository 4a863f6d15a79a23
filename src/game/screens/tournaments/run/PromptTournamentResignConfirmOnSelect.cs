using System.Collections;
using vantrel.context;
using vantrel.prompts;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.ui;

namespace vantrel.tournaments.run;

/// <summary>Asks the player whether they really give up their run, and then gives them what it has won.</summary>
public sealed class PromptTournamentResignConfirmOnSelect : Component, ISelectableValidator
{
    private Command? running;

    /// <summary>A run that is over can't be given up.</summary>
    public bool Validate => running is null or { Completed: true } && tournament is { } id && VantrelTournamentUtil.IsParticipating(id);

    public bool enabled => Enabled;

    private static TournamentID? tournament => ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.TournamentID;

    public void Event_PromptResignConfirm()
    {
        if (Validate)
        {
            running = ask(tournament!).AsCommand();
            CommandUtil.Execute(running);
        }
    }

    /// <param name="id">The one that they saw. They may be on the way to another as they answer.</param>
    private static IEnumerator ask(TournamentID id)
    {
        bool isPaidBack;
        BinaryPrompt question;

        // The cup can begin for them while they are reading.
        do
        {
            isPaidBack = getsFeeBack(id);
            LocalizedString loss = isPaidBack ? "event.resigntournament.refund.label" : "event.resigntournament.body.label";
            question = BinaryPrompt.BeforeLoss(
                isLast(id) ? $"{loss}\n{L.LT("tournament.error.max_runs")}" : loss,
                "actionButton.cancel", "events.resign", "event.resigntournament.header.label");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);
        }
        while (question.Result && isPaidBack && !getsFeeBack(id));

        if (!question.Result)
        {
            yield break;
        }

        // The screen may be gone by then.
        var claim = Finder.TryFind(out TournamentRewardsClaimer? claimer) ? claimer.ClaimRewards() : null;
        var resignation = new ResignCurrentTournamentRun(id);
        yield return resignation;

        if (resignation.Status.Succeeded && claim is not null)
        {
            CommandUtil.Execute(claim);
        }
    }

    private static bool getsFeeBack(TournamentID id) =>
        VantrelTournamentUtil.FindCurrentEntry(id, requireActive: true)?.Metadata.Get<bool>("isPaidBack") == true;

    /// <summary>Whether they can't enter another time.</summary>
    private static bool isLast(TournamentID id) => VantrelTournamentUtil.FindDefinition(id)?.EntryData?.MaxJoins is > 0 and var most
        && VantrelTournamentUtil.FindCurrentEntry(id, requireActive: true)?.RunCount >= most;
}
