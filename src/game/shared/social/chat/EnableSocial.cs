/*
 * Makes its group interactable only while the selected friend is available and the social provider
 * still knows them. The version sums those of the selection, the provider and the friend, so a
 * change in any of them shows in it.
 */
using vantrel.social.friends;
using vrk.core.data;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Lets the player write only to a friend who is there.</summary>
public sealed class EnableSocial : VersionedSubscriber<SelectedData>
{
    [Authored]
    private InputField? messageInputField;

    private IVantrelSocialProvider friends = null!;

    protected override ulong version => base.version + friends.Version + (Model!.Selected?.TryGetOne<Friend>()?.Version ?? 0);

    protected override void start() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void dirtyUpdate()
    {
        var group = this.GetComponentOrThrow<Group>();
        var was = group.Interactable;
        group.Interactable = Model!.Selected?.TryGetOne<Friend>() is { IsAvailable: true } friend && friends.GetFriendByAccountID(friend.AccountID) is not null;

        // Only the step from disabled to enabled selects the field; later updates leave the focus
        // alone.
        if (group.Interactable && !was && messageInputField.Exists() && messageInputField.ActiveAndEnabled)
        {
            messageInputField.Select();
        }
    }
}
