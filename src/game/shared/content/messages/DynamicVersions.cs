namespace vantrel.content.messages;

/// <summary>The current revision of every kind of content.</summary>
public sealed class DynamicVersions : NetworkMessageEvent
{
    [JsonName("versionData")]
    public Dictionary<string, int> Versions { get; init; } = [];
}
