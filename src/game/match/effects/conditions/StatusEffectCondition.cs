using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it has a status. What can have none never fulfils this.</summary>
public sealed class StatusEffectCondition : EffectCondition
{
    [Authored]
    private string status = "Stunned";

    /// <summary>Whether it must not have the status.</summary>
    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out CardStatusData? data) && data.CardStatuses.Contains(status) != not;
}
