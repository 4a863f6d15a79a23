using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>Keeps something with a size beside its own object, or around it, however large it becomes.</summary>
public sealed class BoundsAnchor : Component
{
    /// <summary>On which side of this object, for each axis.</summary>
    [Authored]
    public Direction3 AnchorDirection { get; set; }

    [Authored]
    public MonoBounds? ObjectToAnchor { get; set; }

    protected override void OnFrame()
    {
        if (!ObjectToAnchor.Exists())
        {
            return;
        }

        var place = Transform.TransformPoint(BoundsUtil.LocalPositionRelativeToAnchor(ObjectToAnchor.Bounds, AnchorDirection));

        if (ObjectToAnchor.Transform.Position != place)
        {
            ObjectToAnchor.Transform.Position = place;
        }
    }
}
