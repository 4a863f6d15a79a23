/*
 * Turns one content change into up to three events, for deleted, added and updated tips; a list
 * that is null yields none.
 */
using vantrel.content;

namespace vantrel.match.tips;

public sealed class UpdateQueueTipsCommand(QueueTipsContentData message) : UpdateDefinitionsCommand<QueueTipProvider>(
    message.DeletedQueueTips is { } deleted ? new DeleteQueueTips { QueueTips = deleted } : null,
    message.AddedQueueTips is { } added ? new AddQueueTips { QueueTips = added } : null,
    message.UpdatedQueueTips is { } updated ? new UpdateQueueTips { QueueTips = updated } : null);
