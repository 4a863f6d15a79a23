using System.Collections;
using vantrel.cards;

namespace vantrel.match.start;

/// <summary>Tells the screen of the queue what the player waits for, as soon as it is there.</summary>
/// <param name="mode">What the match is played for.</param>
/// <param name="cancelAllowed">Whether they can go back.</param>
/// <param name="sync">Whether both players have agreed to play.</param>
public sealed class SetMatchQueueMode(GameModes mode, bool cancelAllowed, bool sync) : Command
{
    protected override IEnumerator execute()
    {
        MatchQueueScene? screen;

        while (!Finder.TryFind(out screen))
        {
            yield return null;
        }

        screen.CancelAllowed = cancelAllowed;
        screen.GameMode = mode;
        screen.Status = sync ? MatchQueueStatus.Waiting : MatchQueueStatus.Searching;
    }
}
