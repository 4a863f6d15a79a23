using vantrel.navigation;
using vrk.core.streaming;

namespace vantrel.match.streaming;

/// <summary>Where a card of this game is. Those of a draft can be turned.</summary>
public sealed class VantrelTwitchBoundsReporter : TwitchBoundsReporter
{
    protected override bool shouldRotate => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft;
}
