using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The server has something to say to the player.</summary>
public sealed class PromptMessage : GameMessage
{
    [JsonName("message")]
    public LocalizableText? Message { get; set; }

    /// <summary>Whether the match waits until the player has had time to read it.</summary>
    [JsonName("blocking")]
    public bool Blocking { get; set; }
}
