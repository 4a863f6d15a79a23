namespace vrk.core.gameTerms;

/// <summary>The terms of the game, by what they are: keywords, statuses and more.</summary>
public sealed class GameTermsAsDict : NetworkMessageEvent
{
    [JsonName("dict")]
    public Dictionary<string, string[]> Dict { get; init; } = [];
}
