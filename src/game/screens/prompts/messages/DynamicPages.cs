namespace vantrel.prompts.messages;

/// <summary>Pages that the server writes. Of these, players read when the game will be closed for maintenance.</summary>
public sealed class DynamicPages : NetworkMessageEvent
{
    [JsonName("maintenance")]
    public DynamicPageItem[] Maintenance { get; init; } = [];
}
