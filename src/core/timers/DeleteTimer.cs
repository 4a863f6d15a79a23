/*
 * Tells by its ID which clock goes, null if none came.
 */
namespace vrk.core.timers;

public sealed class DeleteTimer : NetworkMessageEvent
{
    [JsonName("id")]
    public TimerID? ID { get; init; }
}
