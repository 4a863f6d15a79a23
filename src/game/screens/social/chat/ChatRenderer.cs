namespace vantrel.social.chat;

/// <summary>Shows the conversation with a friend, or a short one during a match.</summary>
public sealed class ChatRenderer : VersionedSubscriber<ChatData>
{
    [Authored]
    private SceneObject windowRoot = null!;

    /// <summary>Whether this is the short one.</summary>
    [Authored]
    private bool isCollapsed;

    protected override void dirtyUpdate() => windowRoot.SetActive(Model!.ChatShown && VantrelChatProvider.Find().Collapsed == isCollapsed);
}
