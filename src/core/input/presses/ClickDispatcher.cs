using vrk.core.video;

namespace vrk.core.input.presses;

/// <summary>
/// Tells the objects under a press when it goes down and up, when that was a click and when it becomes a long press:
/// <c>card.Transform.AddListener&lt;ClickedEvent&gt;(open);</c> It stands beside the <see cref="InputManager"/>.
/// </summary>
public sealed class ClickDispatcher : PressDispatcher, IClickConfig
{
    [Authored]
    private float clickSlopInches = 0.3f;

    /// <summary>A calm click takes a third of a second.</summary>
    [Authored]
    private float clickTimeout = 0.4f;

    [Authored]
    private float clickConsecutiveSlopInches = 0.3f;

    [Authored]
    private float clickConsecutiveTimeout = 0.25f;

    [Authored]
    private float longPressSlopInches = 0.3f;

    /// <summary>It begins where clicks end: what lay between them would do nothing.</summary>
    [Authored]
    private float longPressTimeout = 0.4f;

    public float ClickSlop => clickSlopInches * ScreenResolution.DPI;

    public float ClickTimeout => clickTimeout;

    public float ClickConsecutiveSlop => clickConsecutiveSlopInches * ScreenResolution.DPI;

    public float ClickConsecutiveTimeout => clickConsecutiveTimeout;

    public float LongPressTimeout => longPressTimeout;

    public float LongPressSlop => longPressSlopInches * ScreenResolution.DPI;

    public static ClickDispatcher Find() => Finder.FindOrThrow<ClickDispatcher>();

    protected override IPressProcessor makeProcessor(Transform transform) => new ClickProcessor(transform, this);
}
