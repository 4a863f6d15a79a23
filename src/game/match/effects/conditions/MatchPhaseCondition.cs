using vantrel.cards;
using vantrel.match.state;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the match has got to one of these phases, as far as that has been shown.</summary>
public sealed class MatchPhaseCondition : BoardCondition
{
    [Authored]
    private Phases[] phases = [];

    private AnimationMatchData match = null!;

    public override bool Applies() => match.Initialized && Array.IndexOf(phases, match.CurrentPhase) >= 0;

    protected override void OnStarted() => match = AnimationMatchData.Find();
}
