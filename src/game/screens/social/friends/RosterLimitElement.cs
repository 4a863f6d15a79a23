using vrk.engine.ui;

namespace vantrel.social.friends;

/// <summary>Follows whether the player has as many friends as they can have.</summary>
public abstract class RosterLimitElement : Component
{
    private IVantrelSocialProvider friends = null!;

    protected abstract void refresh(bool isFull);

    protected override void OnStarted()
    {
        friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        friends.OnFriendAdded += refresh;
        friends.OnFriendRemoved += refresh;
        refresh(null);
    }

    protected override void OnDestroyed()
    {
        if (friends.Exists())
        {
            friends.OnFriendAdded -= refresh;
            friends.OnFriendRemoved -= refresh;
        }
    }

    private void refresh(Friend? changed) => refresh(friends.Friends.Count >= friends.MaxRosterLimit);
}

/// <summary>Shows something only while there is no room for more friends, or only while there is.</summary>
public sealed class RosterLimitEnabled : RosterLimitElement
{
    [Authored]
    private SceneObject target = null!;

    [Authored]
    private bool disableInstead;

    protected override void refresh(bool isFull) => target.SetActive(isFull != disableInstead);
}

/// <summary>Lets a control be used only while there is room for more friends.</summary>
public sealed class RosterLimitSelectable : RosterLimitElement
{
    [Authored]
    private Selectable selectable = null!;

    protected override void refresh(bool isFull) => selectable.Interactable = !isFull;
}
