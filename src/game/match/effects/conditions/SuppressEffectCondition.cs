/*
 * Looks for one name in what an entity's attribute lists as suppressed; where the attribute has no
 * value nothing counts as suppressed, so the negated condition holds.
 */
using vantrel.cards.archetypes;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether something is suppressed on it.</summary>
public sealed class SuppressEffectCondition : EffectCondition
{
    [Authored]
    private string suppressEffect = "";

    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        (entity.GetAttribute(VantrelAttributes.SuppressEffectList).Value?.Contains(suppressEffect) == true) != not;
}
