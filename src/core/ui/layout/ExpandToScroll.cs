using vrk.engine.ui;

namespace vrk.core.ui.layout;

/// <summary>Makes a window on something as high as that is, up to a height from which on it scrolls.</summary>
public sealed class ExpandToScroll : Component
{
    [Authored]
    private float maxHeight = 100;

    /// <summary>What is seen through the window.</summary>
    [Authored]
    private RectTransform transformInSync = null!;

    private LayoutItem window = null!;
    private float height = -1;

    protected override void OnCreated() => window = this.GetComponentOrThrow<LayoutItem>();

    protected override void OnLateFrame()
    {
        if (transformInSync.Size.Y is var now && now != height)
        {
            height = now;
            window.PreferredHeight = MathF.Min(now, maxHeight);
        }
    }
}
