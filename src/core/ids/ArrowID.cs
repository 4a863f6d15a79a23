namespace vrk.core.ids;

/// <summary>Names an arrow with which a lesson points at something.</summary>
public sealed class ArrowID : TypedID
{
    public ArrowID(string id)
        : base(id)
    {
    }

    public ArrowID(Guid id)
        : base(id)
    {
    }

    public static ArrowID CreateID(string id) => new(id);
}
