using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Closes the friends when the player goes to another screen, and an answer from a match, too: elsewhere it would lie over what leads on.</summary>
public sealed class CloseSocialOnSceneChange : Component
{
    protected override void OnEnabled() => Engine.Current.Scenes.CurrentChanged += close;

    protected override void OnDisabled() => Engine.Current.Scenes.CurrentChanged -= close;

    private void close(Scene before, Scene now)
    {
        if (Finder.TryFind(out VantrelChatProvider? chat))
        {
            chat.ChatData?.Close();
        }
    }
}
