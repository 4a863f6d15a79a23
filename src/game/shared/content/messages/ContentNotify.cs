namespace vantrel.content.messages;

/// <summary>The new revision of one kind of content.</summary>
public sealed class ContentNotify
{
    [JsonName("msg")]
    public string? msg { get; init; }

    /// <summary>The kind.</summary>
    [JsonName("content")]
    public string content { get; init; } = "";

    [JsonName("revision")]
    public int revision { get; init; }
}
