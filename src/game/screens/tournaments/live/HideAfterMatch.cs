using vantrel.match.state;

namespace vantrel.tournaments.live;

/// <summary>Hides what becomes of the match that the player is in, once it is over. They may look at its result for long.</summary>
public sealed class HideAfterMatch : Component
{
    protected override void OnFrame()
    {
        if (CurrentMatch.Instance is not { InMatch: true, ReceivedMatchEndMessage: false })
        {
            this.SetActive(false);
        }
    }
}
