using vrk.core.ui.space;

namespace vrk.core.rendering;

/// <summary>
/// Whether and where an item is shown in one frame. Games derive from it to say more, also by further components of the same
/// data object.
/// </summary>
public class VisibilityConfiguration : DataComponent
{
    public bool Show { get; set; }

    /// <summary>In the world.</summary>
    public GlobalTransform Transform { get; set; }
}
