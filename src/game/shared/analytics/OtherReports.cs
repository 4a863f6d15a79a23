using vrk.core.application;
using vrk.core.device;

namespace vantrel.analytics;

// Reports of few words.

/// <summary>The player wanted something that isn't possible, and was told so.</summary>
public sealed class AnalyticsFailFeedback(string failFeedback, string gameMode, string? solitaireID, string? gameID) : SessionAnalyticsData
{
    /// <summary>The key of what they read.</summary>
    [JsonName("failFeedback")]
    public string FailFeedback => failFeedback;

    [JsonName("gameMode")]
    public string GameMode => gameMode;

    [JsonName("solitaireID")]
    public string SolitaireID => solitaireID ?? "";

    [JsonName("gameID")]
    public string GameID => gameID ?? "";

    public override string UrlEndPoint => "failFeedbackData";
}

/// <summary>The player sees a piece of news, or presses it.</summary>
/// <param name="eventType">"MOTDTileShown" or "MOTDTileClicked".</param>
/// <param name="displayType">Where it stands.</param>
/// <param name="messageOfTheDayID">The news that it is part of.</param>
/// <param name="tileID">The piece.</param>
public sealed class AnalyticsMOTDTile(string eventType, string displayType, string? messageOfTheDayID, string tileID) : SessionAnalyticsData
{
    [JsonName("eventType")]
    public string EventType => eventType;

    [JsonName("displayType")]
    public string DisplayType => displayType;

    [JsonName("motdID")]
    public string? MessageOfTheDayID => messageOfTheDayID;

    [JsonName("tileID")]
    public string TileID => tileID;

    public override string UrlEndPoint => "motdTile";
}

/// <summary>The same for the newer kind of news.</summary>
public sealed class AnalyticsQuilByteTile(string eventType, string displayType, string tileID, string tileName, int tilePriority, int tilePosition)
    : SessionAnalyticsData
{
    [JsonName("eventType")]
    public string EventType => eventType;

    [JsonName("displayType")]
    public string DisplayType => displayType;

    [JsonName("tileID")]
    public string TileID => tileID;

    [JsonName("tileName")]
    public string TileName => tileName;

    [JsonName("tilePriority")]
    public int TilePriority => tilePriority;

    [JsonName("tilePosition")]
    public int TilePosition => tilePosition;

    public override string UrlEndPoint => "quilByteTile";
}
