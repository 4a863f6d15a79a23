using vantrel.social.friends;
using vrk.core.data;
using vrk.core.input.modules;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Lets the player write only to a friend who is there.</summary>
public sealed class EnableSocial : VersionedSubscriber<SelectedData>
{
    [Authored]
    private InputField? messageInputField;

    private IVantrelSocialProvider friends = null!;
    private Friend? receiver;

    protected override ulong version => base.version + friends.Version + Versions.Of(Model!.Selected?.TryGetOne<Friend>());

    protected override void start() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void dirtyUpdate()
    {
        var group = this.GetComponentOrThrow<Group>();
        var (was, wasWith) = (group.Interactable, receiver);
        receiver = Model!.Selected?.TryGetOne<Friend>();
        group.Interactable = receiver is { IsAvailable: true } && friends.GetFriendByAccountID(receiver.AccountID) is not null;

        if (group.Interactable && (!was || receiver != wasWith) && messageInputField.Exists() && EventSystem.Current.IsSelectionAllowed(messageInputField))
        {
            // Whoever wrote as the friend went is still there, and goes on as they come back. What they write into a dialog stays there.
            messageInputField.Edit();
        }
    }
}
