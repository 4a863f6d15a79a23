namespace vantrel.decks.formats.messages;

/// <summary>Asks which cards each deck format allows.</summary>
[VrkJsonMessage]
public sealed class GetAllDeckFormatsList
{
    /// <summary>Of the answer.</summary>
    [JsonName("Version")]
    public int Version => 2;
}
