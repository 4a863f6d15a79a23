/*
 * Announces a clock; ZarnTimersSource ignores it without a NewTimer.
 */
using vrk.core.data.JSON;

namespace vrk.core.timers.messages;

public sealed class CreateTimer : NetworkMessageEvent
{
    [JsonName("newTimer")]
    public SerializableTimer? NewTimer { get; init; }
}
