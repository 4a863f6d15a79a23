using vrk.core.serverData;

namespace vantrel.match.tips;

/// <summary>The tips that players read while they wait for a match.</summary>
public sealed class VantrelQueueTips : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("tips")]
    public QueueTip[] Tips { get; set; } = [];

    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new VantrelQueueTips { Tips = [.. messages.Cast<VantrelQueueTips>().SelectMany(static part => part.Tips)] };
}
