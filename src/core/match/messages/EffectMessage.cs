namespace vrk.core.match.messages;

/// <summary>Something to be shown in a match, as the game server tells it.</summary>
[VrkJsonEffect]
public abstract class EffectMessage
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    /// <summary>The effect's name if it has one other than that of its class.</summary>
    [JsonName("name")]
    public string? _Name { get; set; }

    public string Name => _Name ?? GetType().Name;
}
