using System.Globalization;
using vantrel.cards.data;

namespace vantrel.cards.face;

/// <summary>Shows what a card costs. For costs, less is better.</summary>
public sealed class CostRenderer : NumberRenderer<CardCostData>
{
    /// <summary>Of the cost while another one counts.</summary>
    [Authored]
    private float fadedAlpha = 0.25f;

    protected override ulong version => base.version + L.Version;

    protected override int counted => Model!.Cost;

    protected override string counterName => "Cost";

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        setText(Model!.Cost.ToString(CultureInfo.CurrentCulture) + Model.CostSuffix);
        var color = colorOf(canChange ? Model.CostModifiedState : default);
        setColor(color with { A = Model.HasSpellcraftCost ? fadedAlpha : color.A });
    }
}
