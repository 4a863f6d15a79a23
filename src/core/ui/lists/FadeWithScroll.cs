using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>
/// Fades something in as the contents of the <see cref="ScrollArea"/> on its object reach out of it, such as a shadow at the edge
/// behind which there is more.
/// </summary>
public class FadeWithScroll : Component
{
    [Authored]
    private AxisXY axis = AxisXY.Y;

    /// <summary>Whether it watches the top or right edge; else it is the bottom or left one.</summary>
    [Authored]
    private bool enabledWhenGreater = true;

    [Authored]
    private Group toFade = null!;

    /// <summary>It is half to be seen when so much of the contents is hidden.</summary>
    [Authored]
    private float fadeOverDistance = 1;

    private ScrollArea scroll = null!;

    protected override void OnCreated() => scroll = this.GetComponentOrThrow<ScrollArea>();

    protected override void OnLateFrame()
    {
        if (scroll.Content.Exists())
        {
            var hidden = hiddenPart(scroll.Content, (RectTransform)Transform);
            toFade.Opacity = hidden > 0 ? hidden / (hidden + fadeOverDistance) : 0;
        }
    }

    private float hiddenPart(RectTransform content, RectTransform window)
    {
        var edge = enabledWhenGreater ? content.Rect.Max : content.Rect.Min;
        var inWindow = window.InverseTransformPoint(content.TransformPoint(edge.ToV3())).ToV2();
        return enabledWhenGreater
            ? (inWindow - window.Rect.Max).GetAxis(axis)
            : (window.Rect.Min - inWindow).GetAxis(axis);
    }
}
