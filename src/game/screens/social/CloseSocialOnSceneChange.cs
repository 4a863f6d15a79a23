using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Closes the list of friends when the player goes to another screen.</summary>
public sealed class CloseSocialOnSceneChange : Component
{
    [Authored]
    private ToggleFriendList friendListToggle = null!;

    protected override void OnEnabled() => Engine.Current.Scenes.CurrentChanged += close;

    protected override void OnDisabled() => Engine.Current.Scenes.CurrentChanged -= close;

    private void close(Scene before, Scene now)
    {
        if (Finder.TryFind(out VantrelChatProvider? chat) && chat.ChatData is { ShowFriends: true })
        {
            friendListToggle.Toggle();
        }
    }
}
