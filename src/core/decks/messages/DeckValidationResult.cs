/*
 * Holds the verdict on one deck in one format, with the reasons in its details. A message that
 * leaves out the verdict reads as not valid, because the flag starts as false.
 */
namespace vrk.core.decks.messages;

/// <summary>Whether the server lets a deck play in a format.</summary>
public sealed class DeckValidationResult
{
    [JsonName("deckID")]
    public DeckID DeckID { get; init; } = SerializableDeck.EMPTY_DECKID;

    [JsonName("format")]
    public DeckFormatID? DeckFormatID { get; init; }

    [JsonName("formatName")]
    public string FormatName { get; init; } = "";

    [JsonName("valid")]
    public bool Valid { get; init; }

    [JsonName("results")]
    public DeckValidationDetail[] Results { get; init; } = [];
}
