namespace vantrel.ui;

/// <summary>Says where on its object markers are put.</summary>
public class AnchorPoint : Component
{
    [Authored]
    private Transform anchor = null!;

    public Transform GetAnchorTransform() => anchor;
}
