using vantrel.cards.archetypes;

namespace vantrel.match.effects.conditions;

/// <summary>For cards that draw on the player's lifeforce.</summary>
public sealed class LifeforceActiveCondition()
    : ActiveKeywordCondition(VantrelAttributes.LifeforceActive, VantrelAttributes.KeywordsAndGameTermsHanger, "Lifeforce");
