using System.Collections;
using vantrel.context;
using vantrel.navigation;
using vantrel.tournaments.entry;
using vantrel.tournaments.records;

namespace vantrel.tournaments.run;

/// <summary>Gives a tournament's own screen its data, and again whenever something about the player's run has changed.</summary>
public sealed class TournamentSceneDataProvider : Component
{
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private SubscriptionProvider? backgroundProvider;

    private TournamentContext? context;
    private ulong shownVersion;
    private StepTask? loading;

    /// <summary>Null until it is there.</summary>
    public DataComposition? Data => provider.Data;

    protected override void OnStarted()
    {
        context = ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName);

        if (context is null)
        {
            Log.Warning("Arrived on Tournaments scene without the appropriate context.");
            CommandUtil.Execute(goToOthers());
        }
    }

    protected override void OnFrame()
    {
        if (context is not null
            && VantrelTournamentUtil.ProvidersAreInitialized
            && VantrelTournamentUtil.ProvidersVersion != shownVersion
            && loading is null or { IsEnded: true })
        {
            shownVersion = VantrelTournamentUtil.ProvidersVersion;
            loading = StartTask(load(context));
        }
    }

    /// <summary>The player may still be on the way here.</summary>
    private static IEnumerator goToOthers()
    {
        yield return new WaitForOtherTransition();

        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }

    private IEnumerator load(TournamentContext shown)
    {
        var data = new InitializeTournamentV2SceneData(shown.TournamentID, provider.Data);

        // It can be over for good, while they still look at it or were kept on the way there.
        if (VantrelTournamentTimeUtil.GetRoundToDisplay(VantrelTournamentUtil.FindDefinition(shown.TournamentID)) is not null)
        {
            yield return data;
        }

        // A run of the older kind is forgotten with its prizes. Whoever takes them there is led on afterwards.
        if (data.TournamentData is null && provider.Data is not null && VantrelTournamentUtil.IsLegacyTournament(shown.TournamentID))
        {
            yield break;
        }

        if (data.TournamentData is null)
        {
            context = null;
            CommandUtil.Execute(goToOthers());
            yield break;
        }

        provider.Data = data.TournamentData;

        if (backgroundProvider.Exists())
        {
            backgroundProvider.Data = data.BackgroundData;
        }
    }
}
