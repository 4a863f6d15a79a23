namespace vrk.core.match;

/// <summary>What the server wants a new player to read.</summary>
public sealed class TutorialPrompt
{
    [JsonName("title")]
    public string? Title { get; set; }

    [JsonName("prompt")]
    public string? Prompt { get; set; }

    [JsonName("instructionString")]
    public string? Instructions { get; set; }

    /// <summary>Where it stands; null for the usual place.</summary>
    [JsonName("position")]
    public Vector2? Position { get; set; }

    [JsonName("buttons")]
    public string[] Buttons { get; set; } = [];

    /// <summary>Whether it waits until nobody speaks.</summary>
    [JsonName("blockOnVoiceover")]
    public bool BlockOnVoiceOver { get; set; }
}
