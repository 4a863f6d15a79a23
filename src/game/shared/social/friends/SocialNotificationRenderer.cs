/*
 * Writes the count into a text and switches its object on or off at each dirtyUpdate. The social
 * provider must exist at start, whereas the chat is optional and only decides whether a count is
 * shown.
 */
using System.Globalization;
using vantrel.social.chat;
using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Says how many people want something of the player, unless they are away.</summary>
public sealed class SocialNotificationRenderer : VersionedSubscriber<SocialNotificationCountData>
{
    [Authored]
    private SceneObject notificationObject = null!;

    [Authored]
    private Text notificationCountText = null!;

    private IVantrelSocialProvider friends = null!;
    private VantrelChatProvider? chat;

    protected override void start() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void dirtyUpdate()
    {
        // The chat is looked for again at each update until it is found, so it may appear later
        // than this component.
        if (!chat.Exists())
        {
            Finder.TryFind(out chat);
        }

        var count = friends.Bulwarked ? 0 : Model!.Count;
        // With a count of 2 the object shows unless chat data exists and says Away; without a chat
        // the count alone decides.
        notificationObject.SetActive(count > 0 && (!chat.Exists() || chat.ChatData is not { Away: true }));
        notificationCountText.Value = friends.Bulwarked ? "" : count.ToString(CultureInfo.CurrentCulture);
    }
}
