/*
 * Wraps a string or a Guid in a type of its own, so that the compiler keeps it apart from other
 * identifiers.
 */
using vrk.core.ids;

namespace vrk.core.account;

/// <summary>Names a player's account.</summary>
public sealed class AccountID : TypedID
{
    public AccountID(string id)
        : base(id)
    {
    }

    public AccountID(Guid id)
        : base(id)
    {
    }

    public static AccountID CreateID(string id) => new(id);
}
