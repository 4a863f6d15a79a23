using vantrel.decks.formats;

namespace vantrel.decks.select;

/// <summary>Knows for what the player chooses a deck on this screen.</summary>
public interface IDeckSelector
{
    DeckFormatData DeckFormatData { get; }
}
