using vrk.engine.drawing;

namespace vantrel.ui.tooltips;

/// <summary>A tooltip that stands in the scene beside what it explains. A <see cref="HackyTooltipSource"/> shows it.</summary>
public sealed class HackyStringTooltip : Component
{
    [Authored]
    private Text label = null!;

    [Authored]
    public string Data
    {
        get;
        set
        {
            field = value;

            if (label.Exists())
            {
                label.Value = value;
            }
        }
    } = "";

    protected override void OnCreated() => label.Value = Data;
}
