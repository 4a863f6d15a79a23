using vrk.core.decks.tracker;

namespace vrk.core.streaming;

/// <summary>What viewers see at one moment.</summary>
public sealed class TwitchData
{
    [JsonName("messageNumber")]
    public int MessageNumber { get; init; }

    [JsonName("twitchId")]
    public string? TwitchId { get; init; }

    [JsonName("streamDelay")]
    public int Delay { get; init; }

    /// <summary>When it changed, in milliseconds since 1970.</summary>
    [JsonName("timestamp")]
    public long Timestamp { get; init; }

    [JsonName("additionalData")]
    public IReadOnlyDictionary<string, string>? AdditionalData { get; init; }

    [JsonName("playmatItems")]
    public object[] PlaymatItems { get; set; } = [];

    /// <summary>From left to right.</summary>
    [JsonName("handItems")]
    public object[] HandItems { get; set; } = [];

    /// <summary>Null if viewers aren't to see it.</summary>
    [JsonName("deck")]
    public TwitchDeckData? Deck { get; init; }
}
