namespace vantrel.social.chat;

/// <summary>Gives the views of a short conversation the last that was said.</summary>
public sealed class LastMessageRenderer : VersionedSubscriber<ChatData>
{
    [Authored]
    private SubscriptionProvider message = null!;

    protected override void dirtyUpdate()
    {
        if (Model!.ActiveChatMessages is [.., { Composition: { } last }])
        {
            message.Data = last;
        }
    }
}
