/*
 * Wraps a string or Guid in a type of its own, so that no other kind of identifier passes for a
 * deck's.
 */
using vrk.core.ids;

namespace vrk.core.decks;

/// <summary>Names a deck.</summary>
public sealed class DeckID : TypedID
{
    public DeckID(string id)
        : base(id)
    {
    }

    public DeckID(Guid id)
        : base(id)
    {
    }

    public static DeckID CreateID(string id) => new(id);
}
