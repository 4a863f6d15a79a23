using vantrel.collection;
using vantrel.decks.model;
using vrk.core.decks;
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

    /// <summary>Says when all this counts, or which deck would lack what is to be sold.</summary>
    [Authored]
    private Text note = null!;

    [Authored]
    private Color calm;

    [Authored]
    private Color warning;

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
        var all = Model!.Copies;
        count.Value = L.LT(all > SetCards.Playset ? "collection.trade.more" : "collection.trade.owned", all, SetCards.Playset);
        shards.Value = L.Amount(Model.Balance);
        var shorted = findShorted();
        note.Value = shorted is null ? L.LT("collection.trade.note") : L.LT("collection.trade.shorted", shorted);
        note.Tint = shorted is null ? calm : warning;
        var settled = all - Math.Max(0, Model.PendingDelta);

        for (var i = 0; i < copies.Length; i++)
        {
            copies[i].Top = i < settled ? owned : i < all ? pending : missing;
        }
    }

    protected override void onDestroy() => shown?.Commit();

    /// <summary>The first deck that has enough copies now and wouldn't after the sale; null if there is none. Those of runs have cards of their own.</summary>
    private string? findShorted()
    {
        var (now, then) = (Model!.Copies - Model.PendingDelta, Model.Copies);
        return then >= now ? null : DeckConstants.FlavorFormats.Values.SelectMany(static flavor => VantrelDecks.GetDecksForFlavor(flavor).Values)
            .FirstOrDefault(isShorted)?.GetOne<DeckNameData>().Name;

        bool isShorted(DeckComponent deck) =>
            SetCards.CopiesOf(Model.ArchetypeID, card => deck.Piles.Sum(pile => pile.Value.GetValueOrDefault(card))) is var used && used > then && used <= now;
    }
}
