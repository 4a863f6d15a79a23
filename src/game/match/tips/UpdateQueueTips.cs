namespace vantrel.match.tips;

/// <summary>These tips take the place of those with the same identifiers.</summary>
public sealed class UpdateQueueTips : VRKEvent
{
    public QueueTip[] QueueTips { get; init; } = [];
}
