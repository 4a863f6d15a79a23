using vrk.core.attributes;

namespace vrk.core.decks;

/// <summary>One of the player's decks. Its version follows its name and its cards, not its attributes.</summary>
public sealed class DeckComponent : DataComponent, IVersionedModel
{
    public readonly DeckID DeckID;

    private readonly VersionedMap<string, Pile> piles;
    private readonly MutableAttributes attributes;
    private VersionCounter versions;

    /// <summary>Keeps the attributes themselves, not a copy.</summary>
    public DeckComponent(DeckID deckID, string name, IEnumerable<KeyValuePair<string, Pile>> piles, string? deckLocked, MutableAttributes attributes)
    {
        DeckID = deckID;
        Name = name;
        this.piles = new VersionedMap<string, Pile>(piles);
        DeckLocked = deckLocked;
        this.attributes = attributes;
    }

    public DeckComponent(SerializableDeck deck)
        : this(deck.DeckID, deck.Name, Pile.GetPiles(deck), deck.DeckLocked, new MutableAttributes(deck.Attributes))
    {
    }

    /// <summary>As it is stored. What the player reads is in the <see cref="DeckNameData"/>.</summary>
    public string Name { get; private set; }

    /// <summary>By their names.</summary>
    public ReadOnlyVersionedMap<string, Pile> Piles => piles.AsReadOnly;

    public string? DeckLocked { get; private set; }

    public ulong Version => versions.Version + piles.Version;

    public static implicit operator ReadOnlyAttributes?(DeckComponent? deck) => deck?.attributes;

    /// <summary>Takes over a newer state of the same deck.</summary>
    public void UpdateWith(SerializableDeck deck)
    {
        ArgumentNullException.ThrowIfNull(deck);

        if (!deck.DeckID.Equals(DeckID))
        {
            throw new InvalidOperationException("DeckIDs do not match.");
        }

        if (deck.Name != Name || deck.DeckLocked != DeckLocked)
        {
            (Name, DeckLocked) = (deck.Name, deck.DeckLocked);
            versions.MarkDirty();
        }

        piles.Set(Pile.GetPiles(deck));
        ReplaceAttributes(deck.Attributes);
    }

    /// <summary>Takes over these attributes and leaves the others as they are.</summary>
    public void UpdateAttributes(IEnumerable<BaseAttribute?> newAttributes) => attributes.UpdateWith(newAttributes);

    public void ReplaceAttributes(IEnumerable<BaseAttribute?> newAttributes) => attributes.ReplaceWith(newAttributes);

    /// <summary>The copy has the same attributes, and follows them.</summary>
    public override DataComponent Clone() => new DeckComponent(DeckID, Name, piles, DeckLocked, attributes);

    /// <summary>The deck as it travels, with the attributes that it has when they are read.</summary>
    public SerializableDeck ToSerializableDeck() => new()
    {
        DeckID = DeckID,
        Name = Name,
        DeckLocked = DeckLocked,
        Attributes = attributes.AsReadOnly,
        Piles = piles.ToDictionary(static pile => pile.Key, static pile => pile.Value.ToArray()),
    };
}
