using vantrel.match.state;

namespace vantrel.match.end;

/// <summary>For a button of the question whether the player gives up.</summary>
public sealed class QuitGameDialogButton : Component
{
    public enum QuitGameButtonAction
    {
        Quit = 0,
        QuitMatch = 2,
    }

    /// <summary>Whether it is about the present game, or about all that are still to come as well.</summary>
    [Authored]
    private QuitGameButtonAction buttonAction;

    public void Confirm() => CommandUtil.Execute(
        buttonAction == QuitGameButtonAction.QuitMatch && !Finder.FindOrThrow<CurrentMatch>().IsObserving ? new ResignMatchCommand() : new ResignGameCommand());

    /// <summary>Whoever watches leaves the whole match, and needs one button for that. Between two games there is only the whole match to give up.</summary>
    protected override void OnStarted()
    {
        if (buttonAction == QuitGameButtonAction.Quit
            && CurrentMatch.Instance is var match
            && match.Exists()
            && match.MultigameMatch
            && (match.IsObserving || match.IsBetweenGames))
        {
            Object.SetActive(false);
        }
    }
}
