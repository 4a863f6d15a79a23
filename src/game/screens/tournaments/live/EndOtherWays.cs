using System.Collections;
using vantrel.landing;
using vantrel.match.start;
using vantrel.navigation;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Ends all that leads the player anywhere: two who do so at the same time would end up nowhere.</summary>
/// <param name="next">The match that they are to get into. Whoever waits for it goes on into it.</param>
public sealed class EndOtherWays(GameID? next = null) : Command
{
    /// <summary>How long another way into a match can take to end, in seconds.</summary>
    private const float patience = 10;

    /// <summary>
    /// Whether the player is just between two screens, which nobody may stop. The board is made ready beside their own screen instead, while there is no
    /// match yet.
    /// </summary>
    public static bool HasToWait => Finder.FindOrThrow<TransitionMutex>().TransitioningTo is not (VtrScenes.NONE or VtrScenes.Playmat);

    protected override IEnumerator execute()
    {
        InterruptableScreenFlowCommand.InterruptAll();

        // They may not even have been shown yet what their last match has brought.
        Homecoming.Find().ShowUnseen();

        PlayGameCommand[] others =
        [
            .. CommandRegistry.GetRunningCommands().OfType<PlayGameCommand>()
                .Where(other => next is null || other is not PlayScheduledGame own || !own.LeadsInto(next)),
        ];
        Array.ForEach(others, static other => other.GiveWay());
        yield return new While(() => Array.Exists(others, static other => !other.Completed)).InterruptAfter(patience);
    }
}
