using vantrel.cards.panels;
using vantrel.data;
using vantrel.match.tips;
using vrk.core.match;

namespace vantrel.match.cards;

/// <summary>Repeats above a card what there was to learn about it. The first time the card explains itself.</summary>
public sealed class TipHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (Finder.TryFind(out MozHangerTipProvider? tips) && tips.GetTip(mozTarget.TryGetOne<EntityComponent>()) is { } tip && !tips.FirstViewOfTip(tip))
        {
            hangers.Add(new HangerEntry(
                hangerPrefab, new DataComposition(new BasicDescription(L.LT(tip.Content.Body))), HangerEntry.Tutorial) { TopHanger = true });
        }
    }
}
