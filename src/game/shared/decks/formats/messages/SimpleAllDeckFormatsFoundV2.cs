using vrk.core.decks;

namespace vantrel.decks.formats.messages;

/// <summary>Which cards deck formats allow. For those left out the game has rules of its own.</summary>
public sealed class SimpleAllDeckFormatsFoundV2 : NetworkMessageEvent
{
    [JsonName("FormatValidations")]
    public Dictionary<DeckFormatID, FormatValidation> FormatValidations { get; init; } = [];
}
