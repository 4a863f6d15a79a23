using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Gives the views at and below its object all that is known of friends and talks. A press on it closes neither.</summary>
public sealed class SocialObject : Component
{
    private VantrelChatProvider chat = null!;
    private SubscriptionProvider provider = null!;
    private ChatData? given;

    protected override void OnStarted()
    {
        chat = VantrelChatProvider.Find();
        provider = this.GetComponentOrThrow<SubscriptionProvider>();
    }

    protected override void OnFrame()
    {
        // Each session has its own.
        if (chat.Initialized && chat.ChatData is { } data && data != given)
        {
            given = data;
            provider.Data = data.Composition;
        }
    }
}
