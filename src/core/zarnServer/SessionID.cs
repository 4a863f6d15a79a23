using vrk.core.ids;

namespace vrk.core.zarnServer;

/// <summary>Names a session of the game server, or a place in the queue for one.</summary>
public sealed class SessionID : TypedID
{
    public SessionID(string id)
        : base(id)
    {
    }

    public SessionID(Guid id)
        : base(id)
    {
    }

    public static SessionID CreateID(string id) => new(id);
}
