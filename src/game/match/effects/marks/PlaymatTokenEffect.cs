using System.Collections;
using vantrel.animation;

namespace vantrel.match.effects.marks;

/// <summary>A mark on a unit that says something about it for as long as it is so.</summary>
public sealed class PlaymatTokenEffect : Component
{
    /// <summary>Null if it just vanishes.</summary>
    [Authored]
    private TriggeredBlockingAnimation? effectEndAnimation;

    /// <summary>A step-wise task that shows how it goes.</summary>
    public IEnumerator? EndEffect() => effectEndAnimation.Exists() ? effectEndAnimation.TriggerAndBlock() : null;
}
