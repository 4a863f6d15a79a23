using vantrel.platform;
using vrk.core.device;
using vrk.core.video;

namespace vantrel.layout;

/// <summary>Gives a rectangle another size on phones that are twice as wide as high, whose corners are round.</summary>
public sealed class UpdateAnchorsForWidePhone : Component
{
    [Authored]
    private RectTransform rectTransform = null!;

    /// <summary>How much larger than the space between its anchors it is then.</summary>
    [Authored]
    private Vector2 wideScreenSizeDelta;

    protected override void OnStarted()
    {
        if (PlatformUtil.CurrentPlatform == VantrelPlatformUtil.PHONE && ScreenResolutionUtil.Is2By1())
        {
            rectTransform.SizeDelta = wideScreenSizeDelta;
        }
    }
}
