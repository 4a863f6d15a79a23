/*
 * Validate asks the social provider directly at each call, so dirtyUpdate has nothing to do when
 * the model's version changes.
 */
using vrk.core.ui;

namespace vantrel.social.friends;

/// <summary>For what needs a friend who is there.</summary>
public sealed class OnlineFriendsValidator : VersionedView<OnlineFriendsData>, ISelectableValidatorWithTooltip
{
    private IVantrelSocialProvider friends = null!;

    public LocalizableText DisabledTooltip { get; } = new("social.disabled.nofriendsonline");

    public bool Validate => !friends.Bulwarked && friends.OnlineFriends.Count > 0;

    public bool enabled => Enabled;

    protected override void OnCreated() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void OnStarted()
    {
        base.OnStarted();
        // Without a FriendButtonProvider, or without OnlineFriendsData in its data, the model is
        // null; Validate doesn't read it either way.
        Model = Finder.TryFind(out FriendButtonProvider? button) ? button.FriendButtonData?.TryGetOne<OnlineFriendsData>() : null;
    }

    protected override void dirtyUpdate()
    {
    }
}
