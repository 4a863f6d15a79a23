namespace vrk.core.ids;

/// <summary>Names a window with which a lesson explains something.</summary>
public sealed class PopupID : TypedID
{
    public PopupID(string id)
        : base(id)
    {
    }

    public PopupID(Guid id)
        : base(id)
    {
    }

    public static PopupID CreateID(string id) => new(id);
}
