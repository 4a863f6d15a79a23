using vantrel.navigation;

namespace vantrel.diagnostics;

/// <summary>Tells the player on every screen that the line is broken, as long as the session looks for another one.</summary>
public sealed class ReconnectingNotice : Component
{
    [Authored]
    private SceneObject notice = null!;

    /// <summary>The same where a large hand takes the whole edge.</summary>
    [Authored]
    private SceneObject noticeInMatch = null!;

    protected override void OnFrame()
    {
        var (isShown, isInMatch) = (SessionProvider.Find().Reconnecting, VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat);
        notice.SetActive(isShown && !isInMatch);
        noticeInMatch.SetActive(isShown && isInMatch);
    }
}
