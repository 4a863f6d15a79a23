namespace vrk.core.ids;

/// <summary>Names what holds an owned copy back, so that it can be neither sold nor given away.</summary>
public sealed class LockID : TypedID
{
    public LockID(string id)
        : base(id)
    {
    }

    public LockID(Guid id)
        : base(id)
    {
    }

    public static LockID CreateID(string id) => new(id);
}
