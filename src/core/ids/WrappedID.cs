namespace vrk.core.ids;

/// <summary>Names an object whose kind makes no difference to the client, such as a card set.</summary>
public sealed class WrappedID : TypedID
{
    public WrappedID(string id)
        : base(id)
    {
    }

    public WrappedID(Guid id)
        : base(id)
    {
    }

    public static WrappedID CreateID(string id) => new(id);
}
