using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.animation;
using vrk.core.match;
using vrk.core.rendering.animators;

namespace vantrel.match.effects;

/// <summary>Has the match wait while the player reads the card of an effect: longer the first time that they meet it. Then the effect is over.</summary>
public sealed class TimeToRead : Component
{
    /// <summary>How long what moves the card next may take to begin, in seconds.</summary>
    private const float handover = 0.05f;

    /// <summary>In seconds.</summary>
    [Authored]
    private float firstTime = 2;

    /// <summary>In seconds, for a card that the opponent has played before.</summary>
    [Authored]
    private float laterTimes = 0.9f;

    protected override void OnStarted() => StartTask(read());

    private IEnumerator read()
    {
        yield return Pause.Seconds(isFirstTime() ? firstTime : laterTimes);
        Object.GetComponent<AnimationSignal>()!.RaiseSignal("Unblock");
        yield return Pause.Seconds(handover);
        Object.Destroy();
    }

    private bool isFirstTime() =>
        Object.GetComponent<RenderAnimator>()!.Compositions is [var card, ..]
        && card.TryGetOne<EntityComponent>()?.GetAttribute(VantrelAttributes.Name).Value is { } name
        && AnimationMatchData.Find().MetCards.Add(name.ID);
}
