namespace vrk.core.timers;

/// <summary>A clock that belongs to an entity of a match, and what the entity calls it.</summary>
public sealed class NamedTimer
{
    [JsonName("id")]
    public TimerID? ID { get; set; }

    [JsonName("name")]
    public string? Name { get; set; }
}
