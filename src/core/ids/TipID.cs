/*
 * Wraps a help tip's GUID; text that is no GUID fails in TypedID's constructor.
 */
namespace vrk.core.ids;

/// <summary>Names a help tip.</summary>
public sealed class TipID : TypedID
{
    public TipID(string id)
        : base(id)
    {
    }

    public TipID(Guid id)
        : base(id)
    {
    }

    public static TipID CreateID(string id) => new(id);
}
