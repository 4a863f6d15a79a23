namespace vrk.core.decks.messages;

/// <summary>All decks of the player.</summary>
public sealed class OnlineDecksFound : NetworkMessageEvent
{
    [JsonName("decks")]
    public SerializableDeck[] Decks { get; init; } = [];
}
