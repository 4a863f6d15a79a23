using vrk.core.notifications;

namespace vantrel.prompts.messages;

/// <summary>Something that players should know, but not in the middle of a match.</summary>
public sealed class NonPlaymatSystemMessage : NetworkNotificationMessage
{
    [JsonName("message")]
    public LocalizableText? Message { get; init; }
}
