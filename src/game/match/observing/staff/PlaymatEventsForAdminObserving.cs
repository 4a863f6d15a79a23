using System.Collections;
using vantrel.match.state;

namespace vantrel.match.observing.staff;

/// <summary>Tells once that staff watch the match, for all on the board that only they have.</summary>
public sealed class PlaymatEventsForAdminObserving : Component
{
    [Authored]
    private SceneEvent onAdminObserving { get; } = new();

    protected override void OnStarted() => StartTask(wait());

    private IEnumerator wait()
    {
        while (CurrentMatch.Instance is not { IsAdminObserving: true, GameState: not null })
        {
            yield return null;
        }

        onAdminObserving.Invoke();
    }
}
