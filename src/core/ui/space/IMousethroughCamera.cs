namespace vrk.core.ui.space;

/// <summary>A camera whose picture another view shows. What it sees counts as a part of that view.</summary>
public interface IMousethroughCamera : IGameObject
{
    /// <summary>The place of the camera among the views, in place of its parent.</summary>
    Transform? VirtualParent { get; }
}
