using vantrel.match.effects.conditions;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.tips;

/// <summary>Whether there is something on a card of the player's hand that they don't know yet.</summary>
public sealed class MozHangerTipHintEffectCondition : EffectCondition
{
    private MozHangerTipProvider? tips;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => tips.Exists() && tips.ShouldShowHint(entity);

    protected override void OnStarted() => Finder.TryFind(out tips);
}
