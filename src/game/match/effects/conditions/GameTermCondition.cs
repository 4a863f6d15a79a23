using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card speaks of something that the panels beside it explain.</summary>
public sealed class GameTermCondition : EffectCondition
{
    [Authored]
    private string gameTerm = "Empower";

    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        (entity.TryGetOne<HangerData>()?.KeywordsAndGameTerms.Contains(gameTerm) == true) != not;
}
