using vantrel.cards;
using vantrel.match.state;

namespace vantrel.match.end;

/// <summary>Lets whoever is stuck in a puzzle begin it anew. Its button isn't there in other matches.</summary>
public sealed class RetryGameOnSelect : Component
{
    [Authored]
    private SceneObject button = null!;

    public void Event_Retry()
    {
        // To begin anew is no defeat.
        var match = Finder.FindOrThrow<CurrentMatch>();
        match.PlayedGameEndAnimation = true;
        match.Settings.ShowDefeatScreen = false;
        match.RetryRequested();
        CommandUtil.Execute(new ResignGameCommand());
    }

    protected override void OnStarted() =>
        button.SetActive(Finder.TryFind(out CurrentMatch? match)
            && match is { Mode: GameModes.Puzzle, RetryCommand: not null, RetryOnExit: false, IsObserving: false });
}
