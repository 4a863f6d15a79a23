using vantrel.cards;
using vantrel.match.state;

namespace vantrel.match.effects;

/// <summary>Has the <see cref="FireEventForChildCardState"/> beside it speak of the same card again when one of these phases begins.</summary>
public sealed class ResetEventFiredOnTurnPhases : Component
{
    [Authored]
    private List<Phases> resetOnPhases = [];

    private AnimationMatchData match = null!;
    private FireEventForChildCardState teller = null!;
    private Phases cachedPhase;

    protected override void OnStarted() => (match, teller) = (AnimationMatchData.Find(), Object.GetComponent<FireEventForChildCardState>()!);

    protected override void OnFrame()
    {
        if (match.Initialized && match.CurrentPhase is var phase && phase != cachedPhase)
        {
            cachedPhase = phase;

            if (resetOnPhases.Contains(phase))
            {
                teller.ResetFiredState();
            }
        }
    }
}
