/*
 * Puts friends, invitations and challenger behind one Version, so that a view has a single number
 * to watch. Reading Version is what detects changes: noteChanges compares the list and each friend
 * in it with the versions cached at the last read.
 */
namespace vantrel.social.friends;

/// <summary>The friends as lists show them. Its version moves with each of them.</summary>
public sealed class FriendsData(VersionedList<Friend> friends, VersionedList<FriendInvite> invitations, VersionedReference<FriendChallenge> challenger)
    : DataComponent, IVersionedModel
{
    private ulong friendsVersion;
    private ulong cachedFriendsVersion;
    private ulong[] cachedPerFriendVersions = [];

    public VersionedReference<FriendChallenge> Challenger { get; } = challenger;

    public VersionedList<Friend> Friends { get; } = friends;

    public VersionedList<FriendInvite> Invitations { get; } = invitations;

    public ulong Version
    {
        get
        {
            noteChanges();
            return friendsVersion + Invitations.Version + Challenger.Version;
        }
    }

    public override string ToString() =>
        $"FriendData - Friends: {string.Join(", ", Friends.Select(static friend => $"{friend.Screenname} {friend.CurrentStatus}"))} "
        + $"Invites: {string.Join(", ", Invitations.Select(static invite => invite.Inviter.Screenname))} Challenger: {Challenger.Reference}";

    private void noteChanges()
    {
        var hasChanged = cachedFriendsVersion != Friends.Version;
        cachedFriendsVersion = Friends.Version;

        if (cachedPerFriendVersions.Length != Friends.Count)
        {
            // Versions are cached by position, so a different number of friends needs a new array.
            cachedPerFriendVersions = new ulong[Friends.Count];
        }

        for (var i = 0; i < Friends.Count; i++)
        {
            // The loop goes on after the first difference, since a slot left stale would count as
            // another change at the next read.
            hasChanged |= cachedPerFriendVersions[i] != Friends[i].Version;
            cachedPerFriendVersions[i] = Friends[i].Version;
        }

        // It grows by one however many friends changed: three changes since the last read take 7
        // to 8.
        friendsVersion += hasChanged ? 1u : 0;
    }
}
