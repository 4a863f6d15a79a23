using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card has a keyword. What can have none never fulfils this.</summary>
public sealed class KeywordEffectCondition : EffectCondition
{
    [Authored]
    private string keyword = "";

    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out CardTextLookup? text) && text.Keywords.HasKeyword(keyword) != not;
}
