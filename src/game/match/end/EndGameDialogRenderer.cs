using vantrel.cards.data;
using vantrel.demoMode;
using vantrel.match.state;
using vantrel.prompts;
using vrk.core.match.messages;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.match.end;

/// <summary>Says who has won, until the player goes on. Before that it is the way out for those who give up.</summary>
public sealed class EndGameDialogRenderer : Component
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

    /// <summary>Says against whom it was, and how close.</summary>
    [Authored]
    private Text against = null!;

    /// <summary>How long presses aren't taken, in seconds: they were meant for the match.</summary>
    [Authored]
    private float ignorePressedInitialSecs = 1;

    /// <summary>How long visitors of a fair see it after that, in seconds.</summary>
    [Authored]
    private float timeOutSeconds = 2;

    /// <summary>Over it the sun rises for the winner.</summary>
    [Authored]
    private Animator ground = null!;

    private double shownSince;
    private bool isSeen;

    public void Show(GameEnded end)
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        var hasWon = end.DidPlayerWin(match.Player1AccountID!);
        shownSince = Time.Now;
        against.Value = describe(match.AnimationEntities!, hasWon);
        resign.SetActive(false);
        Array.ForEach(board, static part => part.SetActive(false));
        (hasWon ? victory : end.Draw ? draw : defeat).SetActive(true);
        window.SetActive(true);
        ground.SetBool("Victory", hasWon);
    }

    /// <summary>The player has seen it. What they are asked over it comes first. It stays until the next screen covers it, and the board with it.</summary>
    public void Event_Continue()
    {
        if (window.ActiveSelf && !isSeen && Time.Now - shownSince >= ignorePressedInitialSecs && !PrompterUtil.IsPrompting)
        {
            isSeen = true;
            Finder.FindOrThrow<CurrentMatch>().GoOn();
        }
    }

    /// <summary>At a fair nobody may be there any more to press anything.</summary>
    protected override void OnFrame()
    {
        if (DemoMode.Activated && Time.Now - shownSince >= ignorePressedInitialSecs + timeOutSeconds)
        {
            Event_Continue();
        }
    }

    /// <summary>Who gives up has health left, which says nothing.</summary>
    private static string describe(VantrelEntities entities, bool hasWon)
    {
        var (winner, loser) = hasWon ? (entities.Player1, entities.Player2) : (entities.Player2, entities.Player1);
        var name = entities.Player2.Player?.TryGetOne<NameLookup>()?.Name ?? "";
        var isDecided = healthOf(loser) <= 0 && healthOf(winner) > 0;
        return name.Length == 0 ? "" : L.LT(!isDecided ? "match.result.against" : hasWon ? "match.result.won" : "match.result.lost", name, healthOf(winner));
    }

    private static int healthOf(PlayerEntities player) => player.Player?.TryGetOne<CardStatsData>()?.Health ?? 0;
}
