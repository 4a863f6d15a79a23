using vantrel.social.chat;

namespace vantrel.social.friends;

/// <summary>Gives the views on the friends' button how many friends are there, and how many people want something.</summary>
public sealed class FriendButtonProvider : Component
{
    private SocialNotificationCountData? count;

    /// <summary>Null until it has started.</summary>
    public DataComposition? FriendButtonData { get; private set; }

    protected override void OnStarted()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        count = new SocialNotificationCountData(friends, VantrelChatProvider.Find());
        FriendButtonData = new DataComposition(new OnlineFriendsData(friends.OnlineFriends), count);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = FriendButtonData;
    }

    protected override void OnDestroyed() => count?.Dispose();
}
