namespace vantrel.prompts.messages;

/// <summary>Something that all players should know at once.</summary>
public sealed class SystemMessage : NetworkMessageEvent
{
    [JsonName("message")]
    public LocalizableText? Message { get; init; }
}
