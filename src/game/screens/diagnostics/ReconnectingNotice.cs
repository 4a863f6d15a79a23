namespace vantrel.diagnostics;

/// <summary>Tells the player on every screen that the line is broken, as long as the session looks for another one.</summary>
public sealed class ReconnectingNotice : Component
{
    [Authored]
    private SceneObject notice = null!;

    protected override void OnFrame() => notice.SetActive(SessionProvider.Find().Reconnecting);
}
