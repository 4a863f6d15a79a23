using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.decks;

/// <summary>A deck as it travels.</summary>
public sealed class SerializableDeck
{
    /// <summary>The identifier of a deck that the server hasn't saved yet.</summary>
    public static readonly DeckID EMPTY_DECKID = new(Guid.Empty);

    [JsonName("deckID")]
    public DeckID DeckID
    {
        get;
        set => field = value ?? EMPTY_DECKID;
    } = EMPTY_DECKID;

    [JsonName("deckName")]
    public string Name { get; set; } = "";

    /// <summary>The server's own business. It goes back as it came.</summary>
    [JsonName("deckLocked")]
    public string? DeckLocked { get; set; }

    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();

    /// <summary>The cards of each pile, in their order, one entry per copy.</summary>
    [JsonName("piles")]
    public Dictionary<string, ArchetypeID[]> Piles { get; set; } = [];
}
