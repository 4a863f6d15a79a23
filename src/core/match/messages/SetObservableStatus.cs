namespace vrk.core.match.messages;

/// <summary>Says whether other players may watch the player's matches.</summary>
[VrkJsonMessage]
public sealed class SetObservableStatus(bool enabled)
{
    [JsonName("enabled")]
    public bool Enabled => enabled;
}
