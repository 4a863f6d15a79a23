using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.tournaments.messages;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.run;

/// <summary>Tells the player that the tournament before them has changed, once the game knows how, and leads them to the list.</summary>
public sealed class HandleTournamentUpdated : Subscriber<IDComponent<TournamentID>>
{
    private SessionProvider session = null!;
    private TournamentsV2Provider tournamentProvider = null!;
    private StepTask? telling;

    [Authored("eventToFireOnUpdate")]
    private SceneEvent eventToFireOnUpdate { get; } = new();

    protected override void start()
    {
        session = SessionProvider.Find();
        tournamentProvider = TournamentsV2Provider.Find();
        session.AddListener<InvalidateTournamentV2Status>(handle);
    }

    protected override void onDestroy()
    {
        if (session.Exists())
        {
            session.RemoveListener<InvalidateTournamentV2Status>(handle);
        }
    }

    private void handle(InvalidateTournamentV2Status message)
    {
        // Several changes in a row are told once.
        if (Model is not null && message.TournamentIDs.Contains(Model.ID) && telling is null or { IsEnded: true })
        {
            telling = StartTask(waitForProviderThenShowPrompt(tournamentProvider.Reloads));
        }
    }

    private IEnumerator waitForProviderThenShowPrompt(int reloads)
    {
        while (tournamentProvider.Reloads == reloads)
        {
            yield return null;
        }

        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Session, new OkPrompt("tournamentupdated.forcetoselection.prompt.body", "tournamentupdated.forcetoselection.prompt.title"));
        eventToFireOnUpdate.Invoke();

        // Whoever is on the tournament's own screen begins anew with the list.
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments)
        {
            CommandUtil.Execute(new SceneTransition(VtrScenes.TournamentSelect));
        }
    }
}
