using vrk.core.ids;

namespace vantrel.match.tips;

/// <summary>These tips are gone.</summary>
public sealed class DeleteQueueTips : VRKEvent
{
    public WrappedID[] QueueTips { get; init; } = [];
}
