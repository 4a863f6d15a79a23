using vantrel.collection;
using vrk.engine.drawing;

namespace vantrel.store.singles;

/// <summary>
/// Shows how many copies the player has with those that they are about to get, and the shards that are left. What is pending is settled when
/// the card goes.
/// </summary>
public sealed class TradeRenderer : VersionedSubscriber<PendingCommerceData>
{
    [Authored]
    private Text count = null!;

    [Authored]
    private Text shards = null!;

    /// <summary>One for each copy that a deck can hold.</summary>
    [Authored]
    private Panel[] copies = [];

    [Authored]
    private Color owned;

    [Authored]
    private Color pending;

    [Authored]
    private Color missing;

    private PendingCommerceData? shown;

    protected override void dataChanged()
    {
        // The player has turned to another card.
        shown?.Commit();
        shown = Data?.TryGetOne<PendingCommerceData>();
        this.SetActive(shown is { IsTraded: true });
        base.dataChanged();
    }

    protected override void dirtyUpdate()
    {
        count.Value = L.LT(Model!.Count > SetCards.Playset ? "collection.trade.more" : "collection.trade.owned", Model.Count, SetCards.Playset);
        shards.Value = L.Amount(Model.Balance);
        var settled = Model.Count - Math.Max(0, Model.PendingDelta);

        for (var i = 0; i < copies.Length; i++)
        {
            copies[i].Top = i < settled ? owned : i < Model.Count ? pending : missing;
        }
    }

    protected override void onDestroy() => shown?.Commit();
}
