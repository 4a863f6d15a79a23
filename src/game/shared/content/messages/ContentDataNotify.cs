namespace vantrel.content.messages;

/// <summary>There are new revisions of some kinds of content.</summary>
public sealed class ContentDataNotify : NetworkMessageEvent
{
    [JsonName("msgOverride")]
    public string? msgOverride { get; init; }

    [JsonName("contentUpdates")]
    public ContentNotify[] contentUpdates { get; init; } = [];
}
