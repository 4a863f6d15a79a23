using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the server wants something shown of it.</summary>
public sealed class HasVfxTagsCondition : EffectCondition
{
    [Authored]
    private string requiredTag = "";

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out VfxTagsData? data) && data.Contains(requiredTag);
}
