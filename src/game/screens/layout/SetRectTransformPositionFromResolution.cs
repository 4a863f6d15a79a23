using System.Collections;
using vrk.core.video;

namespace vantrel.layout;

/// <summary>Moves its object where the screen is a little higher for its width than most are.</summary>
public sealed class SetRectTransformPositionFromResolution : Component, IScreenResizeHandler
{
    /// <summary>On those screens, from its anchor and upwards.</summary>
    [Authored]
    public Vector2 DefaultPosition;

    /// <summary>On all others.</summary>
    [Authored]
    public Vector2 OffsetPosition;

    public IEnumerator PreScreenResize()
    {
        yield break;
    }

    public void PostScreenResize() =>
        ((RectTransform)Transform).AnchoredPosition =
            ScreenResolutionUtil.AspectWithinRange(
                ScreenResolution.Current, ScreenResolutionUtil.ASPECT_THREE_BY_TWO, ScreenResolutionUtil.ASPECT_SEVENTEEN_BY_TEN)
                ? DefaultPosition
                : OffsetPosition;

    protected override void OnStarted() => PostScreenResize();

    /// <summary>The player may give the window any size themselves.</summary>
    protected override void OnRectChanged() => PostScreenResize();
}
