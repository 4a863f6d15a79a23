using vrk.core.ids;

namespace vrk.core.match;

/// <summary>Names one game of a match.</summary>
public sealed class GameID : TypedID
{
    public GameID(string id)
        : base(id)
    {
    }

    public GameID(Guid id)
        : base(id)
    {
    }

    public static GameID CreateID(string id) => new(id);
}
