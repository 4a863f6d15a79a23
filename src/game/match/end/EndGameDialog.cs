using vantrel.match.state;
using vrk.core.commands;
using vrk.core.match.messages;
using vrk.core.services;
using vrk.engine.animation;

namespace vantrel.match.end;

/// <summary>Says who has won, until the player goes on. Before that it is the way out for those who give up.</summary>
public sealed class EndGameDialog : Component
{
    /// <summary>Leads out of a match that isn't over.</summary>
    [Authored]
    private SceneObject resign = null!;

    /// <summary>All that only matters while the match goes on.</summary>
    [Authored]
    private SceneObject[] board = [];

    [Authored]
    private SceneObject window = null!;

    [Authored]
    private SceneObject victory = null!;

    [Authored]
    private SceneObject defeat = null!;

    [Authored]
    private SceneObject draw = null!;

    /// <summary>Over it the sun rises for the winner.</summary>
    [Authored]
    private Animator ground = null!;

    public void Show(GameEnded end)
    {
        var hasWon = end.DidPlayerWin(Finder.FindOrThrow<CurrentMatch>().Player1AccountID!);
        resign.SetActive(false);
        Array.ForEach(board, static part => part.SetActive(false));
        (hasWon ? victory : end.Draw ? draw : defeat).SetActive(true);
        window.SetActive(true);
        ground.SetBool("Victory", hasWon);
    }

    /// <summary>The player has seen it.</summary>
    public void Event_Continue()
    {
        if (window.ActiveSelf)
        {
            window.SetActive(false);
            CommandUtil.Execute(new MatchEndedCommand());
        }
    }

    /// <summary>The player gives up.</summary>
    public void Event_Resign() => CommandUtil.Execute(new ResignGameCommand());
}
