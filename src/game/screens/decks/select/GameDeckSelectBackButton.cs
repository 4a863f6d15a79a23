using vantrel.campaigns;
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vantrel.input;
using vantrel.navigation;
using vantrel.runs;
using vantrel.tournaments;
using vrk.engine.drawing;

namespace vantrel.decks.select;

/// <summary>Leads back from the choice of a deck to what the game belongs to, and says where to.</summary>
public sealed class GameDeckSelectBackButton : VersionedSubscriber<GameModeData>, IGoBackHandler
{
    [Authored]
    private Text[] labels = [];

    [Authored]
    private DeckSelectModeHeader[] modeSelectHeaders = [];

    public void GoBack()
    {
        if (Model is not null)
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(findWay(Model.Mode)));
        }
    }

    bool IGoBackHandler.TryGoBack()
    {
        GoBack();
        return Model is not null;
    }

    protected override void dirtyUpdate()
    {
        var header = Array.Find(modeSelectHeaders, header => header.GameMode == Model!.Mode)
            ?? Array.Find(modeSelectHeaders, static header => header.GameMode == GameModes.None);

        foreach (var label in labels)
        {
            label.Key = header?.LocKey ?? "";
        }
    }

    private static Command findWay(GameModes mode) => mode switch
    {
        GameModes.Campaign when AdvancedCampaignContext.Find() is not null => new SceneTransition(VtrScenes.AdvancedCampaign),
        GameModes.Gauntlet when ContextObjectUtil.HasContextObject(GoToEvents.ContextName) => new SceneTransition(VtrScenes.Events),
        GameModes.Event when ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName) is { TournamentID: var id } =>
            VantrelTournamentUtil.IsParticipating(id) && !isOffered()
                ? TournamentCommands.GetEnterTournamentCommand(id)
                : new SceneTransition(VtrScenes.TournamentSelect),
        _ => WayBack.Find().FindWay(),
    };

    /// <summary>Whether the tournament has the player choose before anything else: it would only lead them here again.</summary>
    private static bool isOffered() => ContextObjectUtil.GetContextObject(BaseSelectDeck.ContextName) is { } choice
        && (choice.TryGetOne<DeckSelectChoices>() is not null || choice.TryGetOne<TournamentProductToSelect>() is not null);
}

/// <summary>What the way back is called in a game mode. That of no mode stands for all others.</summary>
public sealed class DeckSelectModeHeader
{
    [Authored]
    public GameModes GameMode { get; private set; } = GameModes.None;

    [Authored]
    public string LocKey { get; private set; } = "";
}
