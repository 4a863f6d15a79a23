using vantrel.cards.data;
using vrk.core.ui.tooltips;

namespace vantrel.collection.sources;

/// <summary>Names the set of a card where only its sign is shown.</summary>
public sealed class SetTooltipFromSetName : Subscriber<CardTypeData>
{
    [Authored]
    private StringTooltipSource tooltipSource = null!;

    protected override void modelChanged() =>
        tooltipSource.TooltipString = Finder.FindOrThrow<SetFiltersProvider>().GetSetFromSetNumber(Model!.SetNumber, out var set) ? L.LT(set.Name) : "";
}
