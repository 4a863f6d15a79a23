/*
 * Maps the JSON fields of an account, with empty defaults for a missing username or attributes.
 */
using vrk.core.attributes;

namespace vrk.core.account;

/// <summary>An account as the server sends it.</summary>
[VrkJsonMessage]
public sealed class SerializableAccount
{
    [JsonName("username")]
    public string Username { get; set; } = "";

    /// <summary>
    /// Null if the message lacks it, in which case AccountComponent's constructor throws.
    /// </summary>
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("attributes")]
    public MutableAttributes Attributes { get; set; } = new();
}
