using vantrel.cards.data;
using vantrel.ui.values;

namespace vantrel.cards.render;

/// <summary>Shows the influence that a card asks for, a sign for each, one below the other.</summary>
public sealed class CostPips : TextRenderer<CardCostData>
{
    protected override void dirtyUpdate() => setText(CardLook.Pips(Model!.ManaCost));
}
