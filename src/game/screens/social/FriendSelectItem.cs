using vantrel.social.friends;
using vrk.protocol;

namespace vantrel.social;

/// <summary>One of the friends whom the player can choose.</summary>
public sealed class FriendSelectItem : Subscriber<Friend>
{
    private FriendSelectPromptBehaviour? prompt;

    public void Event_Toggle(bool isChosen)
    {
        if (Model is not null && prompt.Exists())
        {
            prompt.UpdateSelectFriends(Model, isChosen);
        }
    }

    /// <summary>Nobody sends anything to somebody who has gone, even if they come back.</summary>
    protected override void onDestroy() => Event_Toggle(isChosen: false);

    protected override void start() => prompt = Object.GetComponentInParents<FriendSelectPromptBehaviour>();
}
