/*
 * Stores whose turn it is in the shared match data and lets the guidance respond, with lanes
 * collapsed before and a short pause after when the turn has really passed on.
 */
using System.Collections;
using vantrel.match.board;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.rendering;

namespace vantrel.match.flow;

/// <summary>Shows that it is somebody else's turn, and lets the players see it before anything happens there.</summary>
[method: MessageCommandConstructor]
public sealed class ActivePlayer(ActivePlayerSet message) : Command
{
    private const float timeToSee = 0.5f;

    protected override IEnumerator execute()
    {
        var match = AnimationMatchData.Find();
        var active = match.ActivePlayer;
        // Must be read before the new value is stored. From nobody to A is false, from A to B
        // true, from B to B false.
        var isNext = active.Value is { } before && before != message.AccountID;
        active.Value = message.AccountID;

        if (isNext)
        {
            closeUp(match.Player1Lane);
            closeUp(match.Player2Lane);
        }

        yield return ClientEventResponder.Ask(new PlayerSwapTrigger());

        // Where no RendererManager is found, the turn passes without the pause.
        if (isNext && Finder.TryFind(out RendererManager? _))
        {
            yield return Pause.Seconds(timeToSee);
        }
    }

    private static void closeUp(LaneManager? lane)
    {
        if (lane.Exists())
        {
            lane.CollapseLane();
        }
    }
}
