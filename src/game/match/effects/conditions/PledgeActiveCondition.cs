using vantrel.cards.archetypes;

namespace vantrel.match.effects.conditions;

/// <summary>For cards that can be pledged.</summary>
public sealed class PledgeActiveCondition() : ActiveKeywordCondition(VantrelAttributes.PledgeActive, VantrelAttributes.KeywordList, "KeywordH");
