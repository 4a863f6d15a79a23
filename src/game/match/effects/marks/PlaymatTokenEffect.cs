using System.Collections;
using vantrel.animation;

namespace vantrel.match.effects.marks;

/// <summary>A mark on a unit that says something about it for as long as it is so.</summary>
public sealed class PlaymatTokenEffect : Component
{
    /// <summary>A step-wise task that shows how it goes, by the animation beside it. Null if it just vanishes.</summary>
    public IEnumerator? EndEffect() =>
        Object.GetComponent<TriggeredBlockingAnimation>() is var end && end.Exists() ? end.TriggerAndBlock() : null;
}
