namespace vantrel.social.chat;

/// <summary>Gives the views at and below its object the friend who has written the message above.</summary>
public sealed class MessageFriendProvider : Subscriber<VantrelChatMessage>
{
    [Authored]
    private SubscriptionProvider friend = null!;

    protected override void modelChanged() => friend.Data = Model!.Friend.Composition;
}
