/*
 * Wraps a guild's GUID; both constructors leave parsing and storing to TypedID.
 */
namespace vrk.core.ids;

/// <summary>Names a guild.</summary>
public sealed class GuildID : TypedID
{
    public GuildID(string id)
        : base(id)
    {
    }

    public GuildID(Guid id)
        : base(id)
    {
    }

    public static GuildID CreateID(string id) => new(id);
}
