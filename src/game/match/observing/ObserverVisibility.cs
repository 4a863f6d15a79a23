using System.Collections;
using vantrel.match.state;

namespace vantrel.match.observing;

/// <summary>Removes its object from the boards of those whom it is not for.</summary>
public sealed class ObserverVisibility : Component
{
    [Authored]
    private bool showForObservers;

    [Authored]
    private bool showForPlayers;

    protected override void OnStarted() => StartTask(decide());

    private IEnumerator decide()
    {
        var match = AnimationMatchData.Find();

        while (!match.Initialized)
        {
            yield return null;
        }

        if (!(match.Observing ? showForObservers : showForPlayers))
        {
            Object.Destroy();
        }
    }
}
