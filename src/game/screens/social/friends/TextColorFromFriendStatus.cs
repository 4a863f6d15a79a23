using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Shows by the colour of its text whether a friend is there.</summary>
public sealed class TextColorFromFriendStatus : VersionedSubscriber<Friend>
{
    [Authored]
    private Color offlineTextColor = Color.White;

    [Authored]
    private Color onlineTextColor = Color.White;

    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Text>().Tint = Model!.CurrentStatus == Presence.Offline ? offlineTextColor : onlineTextColor;
}
