using vantrel.navigation;
using vrk.protocol;

namespace vantrel.social.chat;

/// <summary>A press on a message opens the conversation to which it belongs.</summary>
public sealed class SelectFriendFromMessage : Subscriber<VantrelChatMessage>
{
    /// <summary>Whether a short conversation opens during a match, which hides nothing of it.</summary>
    [Authored]
    private bool openCollapsed;

    /// <summary>The name of an input that does the same.</summary>
    [Authored]
    private string validInput = "";

    public void Event_Select()
    {
        var chat = VantrelChatProvider.Find();

        if (Model is null || chat.ChatData is not { } data)
        {
            return;
        }

        chat.Collapsed = openCollapsed && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat;
        data.Talk(Model.Friend);

        // The short one stands alone.
        data.ShowFriends = !chat.Collapsed;
        Object.Destroy();
    }

    protected override void update()
    {
        if (validInput.Length > 0 && Engine.Current.Input[validInput].WentDown)
        {
            Event_Select();
        }
    }
}
