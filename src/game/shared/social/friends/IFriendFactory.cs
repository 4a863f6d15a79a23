using vrk.core.account;

namespace vantrel.social.friends;

/// <summary>Knows the player and their friends by their accounts.</summary>
public interface IFriendFactory
{
    /// <summary>Null while nobody is signed in.</summary>
    Friend? Self { get; }

    /// <summary>Null for somebody else.</summary>
    Friend? GetFriendByAccountID(AccountID? accountID);
}
