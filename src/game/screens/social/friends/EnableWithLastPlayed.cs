using vantrel.social.chat;

namespace vantrel.social.friends;

/// <summary>Shows something only while there is a last opponent.</summary>
public sealed class EnableWithLastPlayed : VersionedSubscriber<LastPlayedOpponent>
{
    [Authored]
    private SceneObject root = null!;

    /// <summary>Whether only for somebody who isn't a friend.</summary>
    [Authored]
    private bool strangerOnly = true;

    /// <summary>Shown in its place for a friend.</summary>
    [Authored]
    private SceneObject? forFriend;

    /// <summary>Shown in its place for somebody whom the player has invited.</summary>
    [Authored]
    private SceneObject? forInvited;

    protected override void dirtyUpdate()
    {
        var isInvited = Model!.IsInvited && Model.Friend is null;
        root.SetActive(Model.ID is not null && !(strangerOnly && (isInvited || Model.Friend is not null)));

        if (forFriend.Exists())
        {
            forFriend.SetActive(Model.Friend is not null);
        }

        if (forInvited.Exists())
        {
            forInvited.SetActive(isInvited);
        }
    }
}
