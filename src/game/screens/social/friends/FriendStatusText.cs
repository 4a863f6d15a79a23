using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Says how somebody is, or what they want.</summary>
public sealed class FriendStatusText : VersionedSubscriber<Friend>
{
    /// <summary>For somebody who wants to be friends.</summary>
    [Authored]
    private Color askingColor = Color.White;

    [Authored]
    private Color color = Color.White;

    protected override void dirtyUpdate()
    {
        var text = this.GetComponentOrThrow<Text>();
        var isAsking = Data!.Has<FriendInvite>();
        text.Key = isAsking ? "social.invites" : $"social.presence.{Model!.CurrentStatus}";
        text.Tint = isAsking ? askingColor : color;
    }
}
