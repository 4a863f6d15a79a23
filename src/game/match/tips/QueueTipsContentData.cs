using vantrel.content.messages;
using vrk.core.ids;

namespace vantrel.match.tips;

/// <summary>Tips that have changed while the player is signed in.</summary>
public sealed class QueueTipsContentData : ContentData
{
    [JsonName("added")]
    public QueueTip[]? AddedQueueTips { get; init; }

    [JsonName("deleted")]
    public WrappedID[]? DeletedQueueTips { get; init; }

    [JsonName("updated")]
    public QueueTip[]? UpdatedQueueTips { get; init; }

    public override Command CreateUpdate() => new UpdateQueueTipsCommand(this);
}
