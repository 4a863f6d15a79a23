using vrk.core.video;

namespace vrk.core.input.presses;

/// <summary>
/// Tells the objects under the beginning of a press when it has moved far enough to drag them, and when it lets go. It stands
/// beside the <see cref="InputManager"/>.
/// </summary>
public sealed class DragDispatcher : PressDispatcher
{
    [Authored]
    private float dragSlopInches = 0.3f;

    /// <summary>What moves farther is a drag, in pixels.</summary>
    public float DragSlop => dragSlopInches * ScreenResolution.DPI;

    public static DragDispatcher Find() => Finder.FindOrThrow<DragDispatcher>();

    protected override IPressProcessor makeProcessor(Transform transform) => new SingleDragProcessor(transform, this);
}
