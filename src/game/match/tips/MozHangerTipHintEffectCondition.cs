using vantrel.match.effects.conditions;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.tips;

/// <summary>Whether there is something on a card of the player's hand that they don't know yet.</summary>
public sealed class MozHangerTipHintEffectCondition : EffectCondition
{
    private MozHangerTipProvider tips = null!;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => tips.ShouldShowHint(entity);

    protected override void OnStarted() => tips = Finder.FindOrThrow<MozHangerTipProvider>();
}
