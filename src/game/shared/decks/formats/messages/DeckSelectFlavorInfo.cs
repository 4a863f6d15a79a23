namespace vantrel.decks.formats.messages;

public sealed class DeckSelectFlavorInfo
{
    /// <summary>How many decks of the flavour a player can have.</summary>
    [JsonName("MaxDeckListCount")]
    public int MaxDeckListCount { get; init; }
}
