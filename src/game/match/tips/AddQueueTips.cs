namespace vantrel.match.tips;

/// <summary>There are new tips.</summary>
public sealed class AddQueueTips : VRKEvent
{
    public QueueTip[] QueueTips { get; init; } = [];
}
