namespace vrk.core.ui.tooltips;

/// <summary>Gives its object a tooltip that is a text.</summary>
public class StringTooltipSource : TooltipSource
{
    private string tooltipString = "";

    /// <summary>The key of the text. A first line in bold is its title.</summary>
    [Authored]
    public string TooltipString
    {
        get => tooltipString;
        set
        {
            tooltipString = value;
            markDirty();
        }
    }

    protected override object? getData() => tooltipString;
}
