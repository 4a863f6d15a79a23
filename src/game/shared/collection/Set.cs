using vantrel.cards;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.collection;

/// <summary>Cards that appeared together. Players choose among sets to see fewer cards.</summary>
public sealed class Set
{
    [JsonName("id")]
    public WrappedID ID { get; init; } = new(Guid.Empty);

    /// <summary>The key of the name that players read.</summary>
    [JsonName("name")]
    public string Name { get; init; } = "";

    /// <summary>The name of its picture.</summary>
    [JsonName("image")]
    public string Image { get; init; } = "";

    /// <summary>Those that its cards have.</summary>
    [JsonName("setNumbers")]
    public HashSet<int> SetNumbers { get; init; } = [];

    /// <summary>Groups of cards that belong to it as well, see <see cref="ArchetypeSetProvider"/>.</summary>
    [JsonName("archetypeSets")]
    public WrappedID[] ArchetypeSets { get; init; } = [];

    /// <summary>Where its cards are to be had; null if that isn't known.</summary>
    public SetLinkID? SetLink => SetLinks?.FirstOrDefault();

    [JsonName("SetLink")]
    public SetLinkID[]? SetLinks { get; init; }

    /// <summary>The products that have its cards.</summary>
    [JsonName("PurchaseIDs")]
    public ArchetypeID[] PurchaseIDs { get; init; } = [];

    /// <summary>Players don't see how much they have of it.</summary>
    [JsonName("HiddenFromProfile")]
    public bool HiddenFromProfile { get; init; }

    /// <summary>The highest is the newest. Of equal ones the server's order counts.</summary>
    [JsonName("SortOrder")]
    public float SortOrder { get; init; }

    /// <summary>Players can't choose it.</summary>
    [JsonName("HiddenFromDeckBuilder")]
    public bool HiddenFromDeckBuilder { get; init; }

    /// <summary>The formats whose decks are built with it; null if that isn't known.</summary>
    [JsonName("DeckBuilderFormats")]
    public HashSet<DeckFormatID>? DeckBuilderFormats { get; init; }
}
