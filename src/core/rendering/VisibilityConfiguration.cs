using vrk.core.ui.space;

namespace vrk.core.rendering;

/// <summary>
/// Whether and where an item is shown in one frame. Games derive from it to say more, also by further components of the same
/// data object.
/// </summary>
public class VisibilityConfiguration : DataComponent
{
    /// <summary>Where an item is that nobody has placed. It has no size, but it is turned like others: effects go on from there with numbers.</summary>
    public static readonly GlobalTransform Nowhere = GlobalTransform.IdentityTransform with { scale = Vector3.Zero };

    public bool Show { get; set; }

    /// <summary>In the world.</summary>
    public GlobalTransform Transform { get; set; } = Nowhere;
}
