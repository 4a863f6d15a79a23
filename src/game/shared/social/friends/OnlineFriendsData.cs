/*
 * Hands the given list to the lookup base and adds the list's version, so changes in it move
 * Version too.
 */
namespace vantrel.social.friends;

/// <summary>The friends who are there.</summary>
public sealed class OnlineFriendsData(VersionedList<Friend> onlineFriends) : ListLookup<Friend>
{
    public VersionedList<Friend> OnlineFriends { get; } = onlineFriends;

    public override ulong Version => base.Version + OnlineFriends.Version;

    protected override IList<Friend> list() => OnlineFriends;
}
