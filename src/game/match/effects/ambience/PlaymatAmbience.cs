using System.Collections;
using vantrel.animation;

namespace vantrel.match.effects.ambience;

/// <summary>A mood that lies over the table.</summary>
public sealed class PlaymatAmbience : Component
{
    /// <summary>Shows how it goes; null if it just vanishes.</summary>
    [Authored]
    private TriggeredBlockingAnimation? exit;

    public void SelfDestruct()
    {
        if (exit.Exists())
        {
            StartTask(leave(exit));
        }
        else
        {
            Object.Destroy();
        }
    }

    private IEnumerator leave(TriggeredBlockingAnimation animation)
    {
        yield return animation.TriggerAndBlock();
        Object.Destroy();
    }
}
