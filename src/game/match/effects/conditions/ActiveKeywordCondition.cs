using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card has a keyword whose demand the player who controls it has met. Cards of other servers have such keywords.</summary>
/// <param name="active">Tells of a player whether they have.</param>
/// <param name="words">Where cards name the keyword.</param>
/// <param name="keyword">The keyword.</param>
public abstract class ActiveKeywordCondition(AttributeDefinition<bool?> active, AttributeDefinition<string[]> words, string keyword) : EffectCondition
{
    public sealed override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne<EntityInPlayData>()?.Controller?.GetAttribute(active).Value == true
        && entity.GetAttribute(words).Value?.Contains(keyword) == true;
}

/// <summary>For cards that contemplate. Our server has none.</summary>
public sealed class ContemplateActiveCondition() : ActiveKeywordCondition(VantrelAttributes.ContemplateActive, VantrelAttributes.KeywordList, "KeywordN");

/// <summary>For cards that can be pledged. Our server has none.</summary>
public sealed class PledgeActiveCondition() : ActiveKeywordCondition(VantrelAttributes.PledgeActive, VantrelAttributes.KeywordList, "KeywordH");

/// <summary>For cards that draw on the player's lifeforce. Our server has none.</summary>
public sealed class LifeforceActiveCondition()
    : ActiveKeywordCondition(VantrelAttributes.LifeforceActive, VantrelAttributes.KeywordsAndGameTermsHanger, "Lifeforce");
