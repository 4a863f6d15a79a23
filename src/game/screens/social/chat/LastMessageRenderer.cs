namespace vantrel.social.chat;

/// <summary>Gives the views of a short conversation the last that was said: not that a friend has begun a match since, but that words were lost.</summary>
public sealed class LastMessageRenderer : VersionedSubscriber<ChatData>
{
    [Authored]
    private SubscriptionProvider message = null!;

    protected override void dirtyUpdate()
    {
        if (Model!.ActiveChatMessages.LastOrDefault(static line => line.SenderNameVisible || line.HasFailed) is { Composition: { } last })
        {
            message.Data = last;
        }
    }
}
