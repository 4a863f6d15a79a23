using vantrel.ui.values;

namespace vantrel.cards.render;

/// <summary>Shows the sigils of the colours that a power card gives.</summary>
public sealed class EnergyPips : TextRenderer<ColorsData>
{
    protected override void dirtyUpdate() => setText(CardLook.Sigils(Model!));
}
