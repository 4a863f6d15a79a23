using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card has a keyword whose demand the player who controls it has met.</summary>
/// <param name="active">Tells of a player whether they have.</param>
/// <param name="words">Where cards name the keyword.</param>
/// <param name="keyword">The keyword.</param>
public abstract class ActiveKeywordCondition(AttributeDefinition<bool?> active, AttributeDefinition<string[]> words, string keyword) : EffectCondition
{
    public sealed override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne<EntityInPlayData>()?.Controller?.GetAttribute(active).Value == true
        && entity.GetAttribute(words).Value?.Contains(keyword) == true;
}
