using vantrel.cards.data;
using vantrel.ui.values;

namespace vantrel.cards.render;

/// <summary>
/// Shows the influence that a card asks for, a sign for each, one below the other. They lose their colours while the card can be played
/// without it.
/// </summary>
public sealed class CostPips : TextRenderer<CardCostData>
{
    protected override void dirtyUpdate() => setText(CardLook.Pips(Model!.StrippedPips ? Model.ManaCost.Select(static _ => Colors.Colorless) : Model.ManaCost));
}
