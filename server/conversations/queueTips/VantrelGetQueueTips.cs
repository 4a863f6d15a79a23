using vantrel.server.cards;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.queueTips;

/// <summary>Asks for the tips that players read while they wait for a match.</summary>
internal sealed class VantrelGetQueueTips : CachedDataRequest
{
    // Each with a picture of its own: clients never show two with the same one together.
    private static readonly DataSet tips = new(
        "VantrelQueueTips",
        ("general", new VantrelQueueTips(
        [
            tip("power", weight: 3, card: 1),
            tip("influence", weight: 3, card: 3),
            tip("block", weight: 2, card: 31),
            tip("fast", weight: 2, card: 11),
            tip("attack", weight: 2, card: 10),
            tip("site", weight: 1, card: 39),
            tip("redraw", weight: 2, card: 20),
            tip("register", weight: 1, card: 32, ("tags", "hide_when_registered")),
        ])));

    protected override DataSet Data => tips;

    /// <param name="weight">The greater, the more often it is shown.</param>
    /// <param name="card">Whose picture is shown with it, by its number in the first set.</param>
    private static QueueTip tip(string name, int weight, int card, params (string Key, string Value)[] more) => new(
        StableID.Of($"tip {name}"),
        new Dictionary<string, string>(more.Select(one => KeyValuePair.Create(one.Key, one.Value)))
        {
            ["Name"] = $"tip.{name}",
            ["weight"] = FormattableString.Invariant($"{weight}"),
            ["CardImage"] = Pictures.Of(CardSet.Shipped[new CardNumber(1, card)]),
        });
}

internal sealed record VantrelQueueTips(QueueTip[] Tips);

/// <param name="Properties">The key of the text under "Name", how often it comes under "weight", and when it does not.</param>
internal sealed record QueueTip(Guid TipID, Dictionary<string, string> Properties);
