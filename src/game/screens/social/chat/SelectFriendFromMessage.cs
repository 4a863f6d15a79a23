using vantrel.navigation;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.engine.ui;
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

    /// <summary>Names that input.</summary>
    [Authored]
    private SceneObject? sign;

    /// <summary>
    /// Of several messages the input opens the one that came first: then nothing that comes meanwhile changes what the player is about to press.
    /// Whatever lies behind a question waits for the answer.
    /// </summary>
    private bool hasInput => validInput.Length > 0
        && Transform.SiblingIndex == 0
        && !EventSystem.Current.IsCovered((int)VantrelModalScope.Notifications);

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
        if (sign.Exists())
        {
            sign.SetActive(hasInput);
        }

        if (hasInput && Engine.Current.Input[validInput].WentDown)
        {
            Event_Select();
        }
    }
}
