using vantrel.social.chat;

namespace vantrel.social.friends;

/// <summary>Opens the conversation with the last opponent, if they are a friend.</summary>
public sealed class MessageLastPlayedFriend : Subscriber<LastPlayedOpponent>
{
    public void Event_MessageFriend()
    {
        if (Model?.Friend is { } friend)
        {
            VantrelChatProvider.Find().ChatData?.Talk(friend);
        }
    }
}
