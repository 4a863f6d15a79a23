namespace vantrel.content.messages;

/// <summary>A piece of new content. What a list doesn't mention stays as it is, and so does all of it without lists.</summary>
public class ContentData : NetworkMessageEvent
{
    [JsonName("contentType")]
    public string? contentType { get; init; }

    [JsonName("revision")]
    public int revision { get; init; }

    /// <summary>Whether the player has to leave what is on the screen for it.</summary>
    public virtual bool TakesTheScreen => false;

    /// <summary>Makes the command that hands the content to those who keep it; null if nobody does.</summary>
    public virtual Command? CreateUpdate() => null;
}
