namespace vrk.core.match.messages;

/// <summary>What the server lets us know about its artificial opponent. Players don't see it.</summary>
public class AIInfoMessage : EffectMessage
{
    [JsonName("Message")]
    public string Message { get; set; } = "";
}
