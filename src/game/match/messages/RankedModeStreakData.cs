namespace vantrel.match.messages;

/// <summary>How many matches the player has won in a row, and what comes of that.</summary>
public sealed class RankedModeStreakData
{
    [JsonName("currentProgress")]
    public int CurrentProgress { get; set; }

    /// <summary>What there is for each.</summary>
    [JsonName("streakConfiguration")]
    public List<string> StreakConfiguration { get; set; } = [];
}
