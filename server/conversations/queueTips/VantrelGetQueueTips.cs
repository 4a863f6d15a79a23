using vantrel.server.content;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.queueTips;

/// <summary>Asks for the tips that players read while they wait for a match.</summary>
internal sealed class VantrelGetQueueTips() : CachedDataRequest("VantrelQueueTips")
{
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content) => [("general", content.Get<VantrelQueueTips>())];
}

internal sealed record VantrelQueueTips(QueueTip[] Tips);

/// <param name="Properties">The key of the text under "Name", how often it comes under "weight", and when it does not.</param>
internal sealed record QueueTip(Guid TipID, Dictionary<string, string> Properties);

internal sealed record QueueTipsContentData(QueueTip[] Added, Guid[] Deleted, QueueTip[] Updated) : ContentData;
