using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>
/// A camera whose picture a window shows. What it sees counts as a part of that window: events that rise up to the camera go on from there.
/// </summary>
public abstract class MousethroughCamera : Component, IMousethroughCamera
{
    public Camera Camera => this.GetComponentOrThrow<Camera>();

    /// <summary>The window; while there is none, the parent.</summary>
    public virtual Transform? VirtualParent => virtualParent.Exists() ? virtualParent : Transform.Parent;

    protected abstract Transform? virtualParent { get; }

    protected override void OnCreated() => Transform.AddListener<BubbleEvent>(pass);

    protected override void OnDestroyed() => Transform.RemoveListener<BubbleEvent>(pass);

    private void pass(BubbleEvent raised)
    {
        var window = virtualParent;

        if (window.Exists())
        {
            window.DispatchEvent(raised);
            raised.StopBubbling();
        }
    }
}
