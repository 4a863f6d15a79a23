using vantrel.social.chat;

namespace vantrel.match.observing.staff;

/// <summary>For the buttons beside the friends that only staff see.</summary>
public sealed class AdminObserverSocialButton : Component
{
    public void Event_PromptJoin() => ask(new PromptToJoinAsAdmin());

    public void Event_PromptInvite() => ask(new PromptToStartAdminInviteGame());

    private static void ask(Command question)
    {
        VantrelChatProvider.Find().ChatData?.ShowFriends = false;
        CommandUtil.Execute(question);
    }
}
