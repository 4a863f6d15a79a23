/*
 * Keeps the tooltip text found at the start and swaps it with disabledTooltip as the feature
 * changes. The object needs a StringTooltipSource.
 */
using vrk.core.ui.tooltips;

namespace vrk.core.switchboard;

/// <summary>Gives its object another tooltip while the feature is off.</summary>
public sealed class DisabledFeatureTooltipChange : FeatureBehaviour
{
    [Authored]
    private string disabledTooltip = "";

    private StringTooltipSource tooltip = null!;
    private string originalTooltip = "";

    protected override void start()
    {
        tooltip = this.GetComponentOrThrow<StringTooltipSource>();
        // Must be read before dirtyUpdate first overwrites it.
        originalTooltip = tooltip.TooltipString;
    }

    protected override void dirtyUpdate() => tooltip.TooltipString = Bulwarked ? disabledTooltip : originalTooltip;
}
