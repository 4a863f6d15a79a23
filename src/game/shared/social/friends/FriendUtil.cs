/*
 * Searches a sequence from its start for the first friend with the given AccountID; false comes
 * with a null friend.
 */
using System.Diagnostics.CodeAnalysis;
using vrk.core.account;

namespace vantrel.social.friends;

public static class FriendUtil
{
    public static bool TryGetFriend(IEnumerable<Friend> friends, AccountID? accountID, [NotNullWhen(true)] out Friend? friend)
    {
        friend = friends.FirstOrDefault(one => one.AccountID.Equals(accountID));
        return friend is not null;
    }
}
