namespace vrk.core.ui;

/// <summary>Gives its object a tooltip that is a plain text.</summary>
public class StringTooltipSource : Component
{
    /// <summary>The key of the text.</summary>
    [Authored]
    public string TooltipString { get; set; } = "";
}
