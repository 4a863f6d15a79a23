using vrk.core.ids;

namespace vrk.core.match;

/// <summary>Names a game against the server's own opponent.</summary>
public sealed class SolitaireID : TypedID
{
    public SolitaireID(string id)
        : base(id)
    {
    }

    public SolitaireID(Guid id)
        : base(id)
    {
    }

    public static SolitaireID CreateID(string id) => new(id);
}
