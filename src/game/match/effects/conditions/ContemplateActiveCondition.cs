using vantrel.cards.archetypes;

namespace vantrel.match.effects.conditions;

/// <summary>For cards that contemplate.</summary>
public sealed class ContemplateActiveCondition() : ActiveKeywordCondition(VantrelAttributes.ContemplateActive, VantrelAttributes.KeywordList, "KeywordN");
