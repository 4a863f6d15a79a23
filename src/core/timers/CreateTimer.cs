/*
 * Brings the description of a new clock, null if none came.
 */
namespace vrk.core.timers;

public sealed class CreateTimer : NetworkMessageEvent
{
    [JsonName("newTimer")]
    public SerializableTimer? NewTimer { get; init; }
}
