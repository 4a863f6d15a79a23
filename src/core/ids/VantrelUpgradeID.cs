/*
 * Passes either form of id to TypedID, as a distinct type the compiler can check.
 */
namespace vrk.core.ids;

/// <summary>Names an upgrade of a hero.</summary>
public sealed class VantrelUpgradeID : TypedID
{
    public VantrelUpgradeID(string id)
        : base(id)
    {
    }

    public VantrelUpgradeID(Guid id)
        : base(id)
    {
    }

    public static VantrelUpgradeID CreateID(string id) => new(id);
}
