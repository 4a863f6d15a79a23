using vantrel.cards;
using vantrel.data;
using vantrel.input;
using vantrel.navigation;
using vrk.engine.drawing;

namespace vantrel.decks.select;

/// <summary>Leads back from the choice of a deck, and says where to.</summary>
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
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new SceneTransition(VtrScenes.Landing)));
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
}

/// <summary>What the way back is called in a game mode. That of no mode stands for all others.</summary>
public sealed class DeckSelectModeHeader
{
    [Authored]
    public GameModes GameMode { get; private set; } = GameModes.None;

    [Authored]
    public string LocKey { get; private set; } = "";
}
