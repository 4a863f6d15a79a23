/*
 * Chooses between two texts by the toggle's state each time its data is asked for. Changes of the
 * toggle or of a text mark it dirty.
 */
using vrk.engine.ui;

namespace vrk.core.ui.tooltips;

/// <summary>Says something else while the toggle on its object is off.</summary>
public sealed class ToggleStringTooltipSource : StringTooltipSource
{
    private Toggle toggle = null!;
    private string disabledTooltipString = "";

    [Authored]
    public string DisabledTooltipString
    {
        get => disabledTooltipString;
        set
        {
            disabledTooltipString = value;
            markDirty();
        }
    }

    protected override void awake()
    {
        toggle = this.GetComponentOrThrow<Toggle>();
        // The choice depends on the toggle, so a change there must raise the version though
        // neither text changed.
        toggle.OnChanged.AddListener(_ => markDirty());
    }

    protected override object? getData() => toggle.IsOn ? TooltipString : disabledTooltipString;
}
