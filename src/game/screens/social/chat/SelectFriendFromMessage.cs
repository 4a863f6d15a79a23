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
        if (Model is not null && VantrelChatProvider.Find().ChatData is { } data)
        {
            data.Talk(Model.Friend, shortly: openCollapsed && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat);
            Object.Destroy();
        }
    }

    protected override void update()
    {
        if (validInput.Length > 0 && Engine.Current.Input[validInput].WentDown)
        {
            Event_Select();
        }
    }
}
