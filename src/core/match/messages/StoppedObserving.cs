namespace vrk.core.match.messages;

/// <summary>The player no longer looks on.</summary>
public sealed class StoppedObserving : GameMessage
{
    /// <summary>"Kicked" if a player of the match wanted it so.</summary>
    [JsonName("reason")]
    public string Reason { get; set; } = "";
}
