using vrk.core.ids;

namespace vrk.core.decks;

/// <summary>Names a set of rules for building decks.</summary>
public sealed class DeckFormatID : TypedID
{
    public DeckFormatID(string id)
        : base(id)
    {
    }

    public DeckFormatID(Guid id)
        : base(id)
    {
    }

    public static DeckFormatID CreateID(string id) => new(id);
}
