namespace vrk.core.ui.tooltips;

/// <summary>Says something else while the control on its object can't be used: why that is so.</summary>
public sealed class SelectableStringTooltipSource : StringTooltipSource
{
    [Authored]
    private string disabledTooltipString = "";

    protected override void awake() => explainToKeys();

    protected override object? getData() => IsUsable ? TooltipString : disabledTooltipString;
}
