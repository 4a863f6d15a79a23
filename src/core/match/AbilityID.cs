/*
 * Gives ability ids a type of their own, made from either a string or a Guid.
 */
using vrk.core.ids;

namespace vrk.core.match;

/// <summary>Names the definition of an ability.</summary>
public sealed class AbilityID : TypedID
{
    public AbilityID(string id)
        : base(id)
    {
    }

    public AbilityID(Guid id)
        : base(id)
    {
    }

    public static AbilityID CreateID(string id) => new(id);
}
