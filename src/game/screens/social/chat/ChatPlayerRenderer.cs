namespace vantrel.social.chat;

/// <summary>Gives the views of a conversation the friend with whom it is. What they have written counts as read.</summary>
public sealed class ChatPlayerRenderer : VersionedSubscriber<ChatData>
{
    [Authored]
    private SubscriptionProvider player = null!;

    protected override void dirtyUpdate()
    {
        if (Model!.ActiveChatFriend is { } friend)
        {
            player.Data = friend.Composition;
            Model.MarkReadFromUser(friend.AccountID);
        }
    }
}
