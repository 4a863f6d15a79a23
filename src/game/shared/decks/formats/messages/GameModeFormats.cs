namespace vantrel.decks.formats.messages;

/// <summary>What players can choose between in each game mode.</summary>
public sealed class GameModeFormats : NetworkMessageEvent
{
    [JsonName("FormatsForGameMode")]
    public Dictionary<string, QueueFlavorAndFormat[]> FormatsForGameMode { get; init; } = [];
}
