namespace vantrel.decks.commands.messages;

/// <summary>There can be no such copy.</summary>
public sealed class CloneDeckForFormatError : NetworkMessageEvent
{
    [JsonName("Reason")]
    public LocalizableText Reason { get; init; } = new("");
}
