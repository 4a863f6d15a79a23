/*
 * Removes a clock; a null or unknown ID changes nothing.
 */
using vrk.core.data.JSON;

namespace vrk.core.timers.messages;

public sealed class DeleteTimer : NetworkMessageEvent
{
    [JsonName("id")]
    public TimerID? ID { get; init; }
}
