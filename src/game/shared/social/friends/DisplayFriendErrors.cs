using vantrel.prompts;
using vrk.core.social.messages;

namespace vantrel.social.friends;

/// <summary>Tells the player why something that he wanted of somebody can't be done.</summary>
public sealed class DisplayFriendErrors : Component
{
    protected override void OnEnabled() => SessionProvider.Find().AddListener<FriendError>(show);

    protected override void OnDisabled()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<FriendError>(show);
        }
    }

    private void show(FriendError error) =>
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(error.Message!.ID, "dialog.error.title")));
}
