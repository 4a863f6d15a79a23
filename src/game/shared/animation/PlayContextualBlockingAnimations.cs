using System.Collections;
using System.Globalization;
using vantrel.navigation;

namespace vantrel.animation;

/// <summary>
/// Plays all animations of the scene that belong to an occasion, and waits until none of them blocks any more. After a while it
/// goes on without those that still do.
/// </summary>
/// <param name="contextTag">The occasion.</param>
/// <param name="timeout">In seconds of real time; infinity waits for as long as it takes.</param>
public class PlayContextualBlockingAnimations(string contextTag, float timeout) : Command
{
    /// <summary>A screen comes.</summary>
    public const string GenericIntroContext = "GenericIntroContext";

    /// <summary>A screen goes.</summary>
    public const string GenericOutroContext = "GenericOutroContext";

    public const float DEFAULT_TIMEOUT = 30;

    public string ContextTag { get; } = contextTag;

    protected override IEnumerator execute()
    {
        var playing = ContextualBlockingAnimations.FindAllInScene().SelectMany(all => all.GetContextualBlockingAnimations(ContextTag)).ToList();

        foreach (var animation in playing)
        {
            if (animation is TriggeredBlockingAnimation triggered)
            {
                triggered.Trigger();
            }
        }

        for (var deadline = Time.Unscaled + timeout; deadline > Time.Unscaled;)
        {
            playing.RemoveAll(static animation => !animation.Exists() || !animation.Blocking);

            if (playing.Count == 0)
            {
                yield break;
            }

            yield return null;
        }

        Log.Error(string.Create(
            CultureInfo.InvariantCulture,
            $"Contextual blocking animations on {VtrScenesUtil.GetCurrentVtrScene()} were interrupted as a result of not completing after {timeout} seconds."));
    }
}

public sealed class PlayGenericIntroAnimation()
    : PlayContextualBlockingAnimations(GenericIntroContext, DEFAULT_TIMEOUT);

public sealed class PlayGenericOutroAnimation()
    : PlayContextualBlockingAnimations(GenericOutroContext, DEFAULT_TIMEOUT);
