using System.Collections;
using vantrel.animation;

namespace vantrel.match.effects;

/// <summary>Something that is seen for as long as it holds. An animation on it or below shows how it goes; without one it just vanishes.</summary>
public abstract class LastingEffect : Component
{
    /// <summary>In seconds. One whose clip doesn't report its end would stay for ever.</summary>
    private const double longestExit = 10;

    public void SelfDestruct()
    {
        if (Object.GetComponentInChildren<TriggeredBlockingAnimation>() is var exit && exit.Exists())
        {
            StartTask(leave(exit));
        }
        else
        {
            Object.Destroy();
        }
    }

    private IEnumerator leave(TriggeredBlockingAnimation exit)
    {
        var deadline = Time.Now + longestExit;
        exit.Trigger();

        while (exit.Blocking)
        {
            if (Time.Now >= deadline)
            {
                Log.Error($"Animated effect {Name} is not cleaning up, its clip probably doesn't call UnblockAnimation.", this);
                break;
            }

            yield return null;
        }

        Object.Destroy();
    }
}
