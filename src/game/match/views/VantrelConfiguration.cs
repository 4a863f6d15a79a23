using vrk.core.data;
using vrk.core.rendering;

namespace vantrel.match.views;

/// <summary>How a card is shown in one frame. Its parts are also components of the same data object, so that code can ask for them alone.</summary>
public class VantrelConfiguration : VisibilityConfiguration
{
    /// <param name="includeGray">Whether cards can be greyed.</param>
    /// <param name="simpleMode">For cards that are only looked at: they can't be enlarged, selected or moved.</param>
    public VantrelConfiguration(bool includeGray, bool simpleMode)
    {
        if (!simpleMode)
        {
            MOZConfig = new MOZConfig();
            SelectableData = new SelectableData();
            MotionData = new MotionData();
        }

        if (includeGray)
        {
            GrayConfig = new GrayConfig();
        }
    }

    protected VantrelConfiguration(VantrelConfiguration other)
    {
        (Show, Transform, Mode) = (other.Show, other.Transform, other.Mode);
        (ColliderDisabled, Parent) = (other.ColliderDisabled, other.Parent);
        MOZConfig = (MOZConfig?)other.MOZConfig?.Clone();
        SelectableData = (SelectableData?)other.SelectableData?.Clone();
        MotionData = (MotionData?)other.MotionData?.Clone();
        GrayConfig = (GrayConfig?)other.GrayConfig?.Clone();
    }

    public DisplayMode Mode { get; set; }

    /// <summary>Whether pointers pass through the card.</summary>
    public bool ColliderDisabled { get; set; }

    /// <summary>Where the view belongs in the scene; null leaves it where it is.</summary>
    public Transform? Parent { get; set; }

    public MOZConfig? MOZConfig { get; }

    public SelectableData? SelectableData { get; }

    public GrayConfig? GrayConfig { get; }

    public MotionData? MotionData { get; }

    /// <summary>Adds the parts to the configuration's data object, once it has one.</summary>
    public void AttachComponents()
    {
        foreach (var part in new DataComponent?[] { MOZConfig, SelectableData, MotionData, GrayConfig })
        {
            if (part is not null)
            {
                Add(part);
            }
        }
    }

    public override DataComponent Clone() => new VantrelConfiguration(this);

    /// <summary>Forgets the card that it was for.</summary>
    internal virtual void Reset()
    {
        (Show, Transform, Mode) = (false, Nowhere, DisplayMode.Detailed);
        (ColliderDisabled, Parent) = (false, null);
        (SelectableData!.Interactable, SelectableData.AutoSelect) = (true, false);
        GrayConfig!.Gray = 0;
        MOZConfig!.Reset();
        MotionData!.Reset();
    }
}
