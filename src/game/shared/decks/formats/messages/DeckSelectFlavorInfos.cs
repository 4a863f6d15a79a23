namespace vantrel.decks.formats.messages;

/// <summary>What holds for the decks of each flavour.</summary>
public sealed class DeckSelectFlavorInfos : NetworkMessageEvent
{
    [JsonName("Infos")]
    public Dictionary<string, DeckSelectFlavorInfo> Infos { get; init; } = [];
}
