using vantrel.navigation;
using vantrel.prompts;
using vrk.core.binding.instantiation;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Shows messages for a while as they come, on any screen, unless the player has their friends or a conversation before them.</summary>
public sealed class ChatPreviewer : VersionedSubscriber<ChatData>
{
    [Authored]
    private SubscriptionProvider previewPrefab = null!;

    [Authored]
    private bool doPreview = true;

    /// <summary>How many are shown at a time. One that comes later pushes out the oldest.</summary>
    [Authored]
    private int maxShown = 20;

    private IVantrelSocialProvider friends = null!;

    protected override ulong version => base.version + Versions.Of(isHeldBack);

    /// <summary>Nobody comes between players and what they have won. What is said meanwhile is shown afterwards.</summary>
    private static bool isHeldBack => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards;

    protected override void start() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void update()
    {
        base.update();

        if (Model is { ShowFriends: true } or { ChatShown: true } && Transform.ChildCount > 0)
        {
            keep(0);
        }

        if (Transform.ChildCount == 0 && Engine.Current.Input["OpenMessage"].WentDown)
        {
            answer();
        }
    }

    protected override void dirtyUpdate()
    {
        if (!doPreview || isHeldBack)
        {
            return;
        }

        while (Model!.NextPreview() is { } message)
        {
            // What came meanwhile is found in the conversations. All of it at once would disturb even more.
            if (Model.Away || friends.Bulwarked)
            {
                continue;
            }

            keep(maxShown - 1);
            var preview = InstantiateUtil.Instantiate(previewPrefab, Transform, zeroTransform: false);
            preview.SetActive(true);
            preview.Data = message.Composition;
        }
    }

    /// <summary>
    /// The input that a message names does the same after that has gone, until the player has read it. Whoever thinks for a moment would write their
    /// answer on the board.
    /// </summary>
    private void answer()
    {
        if (Model is { ShowFriends: false, ChatShown: false, UnreadIncomingChatMessages: [var first, ..] }
            && !isHeldBack
            && !friends.Bulwarked
            && !EventSystem.Current.IsCovered((int)VantrelModalScope.Notifications))
        {
            Model.Talk(first.Friend, shortly: VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat);
        }
    }

    private void keep(int most)
    {
        for (var i = Transform.ChildCount - most - 1; i >= 0; i--)
        {
            Transform.Children[i].Object.Destroy();
        }
    }
}
