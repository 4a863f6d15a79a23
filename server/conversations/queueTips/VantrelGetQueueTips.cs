using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.queueTips;

/// <summary>Asks for the tips that players read while they wait for a match.</summary>
internal sealed class VantrelGetQueueTips : CachedDataRequest
{
    private static readonly DataSet tips = new(
        "VantrelQueueTips",
        ("general", new VantrelQueueTips(
        [
            new QueueTip(new Guid("c53b0d1e-5a0b-4a64-b5cf-0d9c2a7e1001"), new() { ["Name"] = "tip.curve", ["CardImage"] = "", ["weight"] = "2" }),
            new QueueTip(new Guid("c53b0d1e-5a0b-4a64-b5cf-0d9c2a7e1002"), new() { ["Name"] = "tip.register", ["CardImage"] = "", ["weight"] = "1", ["tags"] = "hide_when_registered" }),
        ])));

    protected override DataSet Data => tips;
}

internal sealed record VantrelQueueTips(QueueTip[] Tips);

/// <param name="Properties">The key of the text under "Name", how often it comes under "weight", and when it does not.</param>
internal sealed record QueueTip(Guid TipID, Dictionary<string, string> Properties);
