namespace vantrel.decks.model;

/// <summary>Whether the player has chosen the deck.</summary>
public sealed class DeckSelectData : VersionedDataComponent
{
    public bool Selected
    {
        get;
        set => change(ref field, value);
    }
}
