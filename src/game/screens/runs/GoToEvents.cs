using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.runs;

/// <summary>Leads the player to their run, and ends once they have left it. Its matches and its deck belong to this.</summary>
/// <param name="mode">The run's.</param>
/// <param name="wonMatch">Whether they have just beaten an opponent.</param>
public sealed class GoToEvents(GameModes mode, bool wonMatch) : Command
{
    public const string ContextName = "EventsContext";

    protected override IEnumerator execute()
    {
        // Tournaments show their runs themselves.
        if (mode == GameModes.Event)
        {
            yield return new SceneTransition(VtrScenes.Tournaments);
            yield break;
        }

        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add(new GameMode { Mode = mode }, new EventStateDisplay { PerformEventCelebration = wonMatch, PerformWinCelebration = wonMatch });
        yield return new SceneTransition(VtrScenes.Events);

        while (VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Events
            or VtrScenes.DeckBuilder or VtrScenes.GameDeckSelect or VtrScenes.Curtain or VtrScenes.MatchQueue)
        {
            yield return null;
        }

        // The player may have come back in another way meanwhile.
        ContextObjectUtil.CleanupContextObject(ContextName, context);
    }
}
