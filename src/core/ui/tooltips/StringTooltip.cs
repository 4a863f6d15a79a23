using vrk.engine.drawing;

namespace vrk.core.ui.tooltips;

/// <summary>A tooltip that is a text.</summary>
public sealed class StringTooltip : Component
{
    [Authored]
    private Text label = null!;

    /// <summary>The key of the text, or the text itself.</summary>
    public string TooltipString
    {
        get => label.Key;
        set => label.Key = value;
    }
}
