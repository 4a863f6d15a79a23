/*
 * Brings a list of accounts, each with its read-only attributes; the list starts empty, not null.
 */
using vrk.core.account;
using vrk.core.attributes;

namespace vantrel.leagues.messages;

/// <summary>How the player and their friends stand.</summary>
public sealed class VantrelFriendAttributes : NetworkMessageEvent
{
    [JsonName("friendAttributes")]
    public List<FriendAttributes> FriendAttributes { get; set; } = [];
}

public sealed class FriendAttributes
{
    /// <summary>
    /// Stays null if the message leaves it out, so check before matching on it.
    /// </summary>
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("friendAttributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();
}
