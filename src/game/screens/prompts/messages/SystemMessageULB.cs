namespace vantrel.prompts.messages;

/// <summary>A <see cref="SystemMessage"/> whose text comes along in all languages.</summary>
public sealed class SystemMessageULB : NetworkMessageEvent
{
    [JsonName("message")]
    public TextBundle? Message { get; init; }

    /// <summary>In the language that the game speaks now.</summary>
    public LocalizableText? Text => Message is null ? null : new LocalizableText(Message.Find(TextLocalization.CurrentLocale) ?? Message.Token);
}
