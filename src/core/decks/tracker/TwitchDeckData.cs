namespace vrk.core.decks.tracker;

/// <summary>What viewers see of a deck at one moment.</summary>
public sealed class TwitchDeckData
{
    [JsonName("displayMode")]
    public int DisplayMode { get; init; }

    [JsonName("deckImage")]
    public string? DeckImage { get; init; }

    [JsonName("piles")]
    public Dictionary<string, List<DeckTrackerCard>>? Piles { get; init; }

    [JsonName("stats")]
    public object? Stats { get; init; }
}
