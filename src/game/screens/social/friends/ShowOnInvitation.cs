using vrk.engine.ui;

namespace vantrel.social.friends;

/// <summary>Has a row show an answer in place of a conversation for somebody who is no friend yet.</summary>
public sealed class ShowOnInvitation : Subscriber<Friend>
{
    [Authored]
    private SceneObject asking = null!;

    [Authored]
    private Selectable friend = null!;

    protected override void dataChanged()
    {
        var isAsking = Data!.Has<FriendInvite>();
        asking.SetActive(isAsking);
        friend.Interactable = !isAsking;
    }
}
