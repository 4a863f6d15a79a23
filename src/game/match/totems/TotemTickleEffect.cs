using vrk.core.match;

namespace vantrel.match.totems;

/// <summary>The other player has poked a totem.</summary>
public sealed class TotemTickleEffect : NetworkMessageEvent
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    [JsonName("interacter")]
    public EntityID? Interacter { get; set; }

    /// <inheritdoc cref="TotemTickle.TotemPlayer"/>
    [JsonName("totemPlayer")]
    public EntityID? TotemPlayer { get; set; }

    /// <inheritdoc cref="TotemTickle.TickleSpot"/>
    [JsonName("tickleSpot")]
    public string? TickleSpot { get; set; }
}
