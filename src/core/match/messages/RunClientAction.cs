namespace vrk.core.match.messages;

/// <summary>Has the client do something in the course of a match, once the player has seen all that was told before.</summary>
public sealed class RunClientAction : GameMessage
{
    [JsonName("clientAction")]
    public ClientAction? ClientAction { get; set; }
}
