namespace vantrel.tournaments.points;

/// <summary>Asks for all categories and all that the player has won in them.</summary>
[VrkJsonMessage]
public sealed class VantrelGetQCPManifest
{
    /// <summary>Null for all, like the seasons.</summary>
    public string[]? Categories => null;

    public int[]? Seasons => null;
}

public sealed class VantrelQCPManifest : NetworkMessageEvent
{
    [JsonName("SeasonData")]
    public Dictionary<string, VantrelQCPSeasonData> SeasonData { get; set; } = [];

    [JsonName("Records")]
    public VantrelQCPRecord[] Records { get; set; } = [];
}

/// <summary>The player has won more.</summary>
public sealed class VantrelQCPRecordsAdded : NetworkMessageEvent
{
    [JsonName("Records")]
    public VantrelQCPRecord[] Records { get; set; } = [];
}

public sealed class VantrelQCPSeasonData
{
    [JsonName("PointsToQualify")]
    public int PointsToQualify { get; set; }

    [JsonName("PointsForBye")]
    public int PointsForBye { get; set; }

    [JsonName("CurrentSeason")]
    public int CurrentSeason { get; set; }
}

public sealed class VantrelQCPRecord
{
    [JsonName("Amount")]
    public int Amount { get; set; }

    [JsonName("Season")]
    public int Season { get; set; }

    [JsonName("Category")]
    public string Category { get; set; } = "";

    [JsonName("Timestamp")]
    public ZarnTime Timestamp { get; set; }

    /// <summary>What has brought them.</summary>
    [JsonName("Source")]
    public LocalizableText? Source { get; set; }
}
