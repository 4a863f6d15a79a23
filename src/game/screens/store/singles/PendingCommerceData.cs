using System.Collections;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.commands;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.notices;
using vantrel.sound;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.store.singles;

/// <summary>Copies of a card that the player is about to buy or sell. Nothing is settled before <see cref="Commit"/>, so they can change their mind.</summary>
public sealed class PendingCommerceData(ArchetypeID archetypeID, SingleCommerceData commerceData) : VersionedDataComponent
{
    public ArchetypeID ArchetypeID => archetypeID;

    public SingleCommerceData CommerceData => commerceData;

    /// <summary>Above 0 for copies to buy, below for copies to sell.</summary>
    public int PendingDelta { get; private set; }

    /// <summary>How many the player will have.</summary>
    public int Count => collection.GetTotalCount(archetypeID) + PendingDelta;

    /// <summary>The same with all versions of the card: in a deck they count together.</summary>
    public int Copies => SetCards.CopiesOf(archetypeID) + PendingDelta;

    /// <summary>What the player will have to pay with.</summary>
    public int Balance => wallets.Initialized ? wallet.GetValue() + wallet.Pending : 0;

    /// <summary>Whether such cards are traded at all.</summary>
    public bool IsTraded => prices.Initialized && prices.Buying.Has(commerceData.Archetype);

    /// <exception cref="NotSupportedException">Such cards aren't traded.</exception>
    public int BuyPrice => prices.Buying[commerceData.Archetype];

    public bool CanBuy => IsTraded && PurchaseReadyValidator.IsReady && (PendingDelta < 0
        ? Balance >= SellPrice(forUndo: true)
        : CanEverBuy(commerceData.Archetype) && Copies < SetCards.Playset && Balance >= BuyPrice);

    public bool CanSell => IsTraded && PurchaseReadyValidator.IsReady && (PendingDelta > 0
        || (commerceData.Sellable
            && commerceData.AllowsPremium(SetCards.Playset)
            && collection.GetTradeableCount(archetypeID) + PendingDelta > 0
            && Count > commerceData.SellbackThreshold));

    public override ulong Version =>
        base.Version + collection.Version + wallets.Version + prices.Version + Versions.Of(PurchaseReadyValidator.IsReady);

    private static Collection collection => Collection.Find();

    private static WalletProvider wallets => WalletProvider.Find();

    private static SinglesPricingProvider prices => Finder.FindOrThrow<SinglesPricingProvider>();

    private static ICurrencyWallet wallet => wallets.Get(CurrencyTypes.VantrelStones);

    /// <param name="forUndo">Whether a copy that was to be sold is taken back: it costs what it would have brought.</param>
    /// <exception cref="NotSupportedException">Such cards aren't traded.</exception>
    public int SellPrice(bool forUndo) => prices.Selling[commerceData.Archetype];

    /// <summary>Whether players can buy the card at all, as long as they have the shards and too few copies.</summary>
    public static bool CanEverBuy(ArchetypeComponent card) =>
        prices.Initialized && prices.Buying.Has(card) && card.GetAttribute(VantrelAttributes.Disabled).Value != true
        && card.TryGetOne<SingleCommerceData>() is { Purchaseable: true } commerce && commerce.AllowsPremium(SetCards.Playset);

    /// <summary>One copy more, or one less to sell.</summary>
    public void Buy()
    {
        if (CanBuy)
        {
            move(1, PendingDelta < 0 ? -SellPrice(forUndo: true) : -BuyPrice);
        }
    }

    /// <summary>One copy less, or one less to buy.</summary>
    public void Sell()
    {
        if (CanSell)
        {
            move(-1, PendingDelta > 0 ? BuyPrice : SellPrice(forUndo: false));
        }
    }

    /// <summary>Buys or sells what is pending, which is nothing from now on: whoever closes a card twice pays once.</summary>
    public void Commit()
    {
        var delta = PendingDelta;
        PendingDelta = 0;

        // The game may be ending, and the way to the server with it.
        if (delta == 0 || !Finder.TryFind<WalletProvider>().Exists())
        {
            return;
        }

        markDirty();
        Dictionary<ArchetypeID, int> cards = new() { [archetypeID] = Math.Abs(delta) };
        var agreed = wallet.Pending;
        wallet.Pending = 0;

        // Prices may have changed while the card was open.
        if (!IsTraded || agreed != -delta * (delta > 0 ? BuyPrice : SellPrice(forUndo: false)))
        {
            Toaster.Refuse("store.newprice");
            return;
        }

        CommandUtil.Execute(settle(delta > 0 ? new PurchaseArchetypesCommand(cards) : new SellArchetypesCommand(cards)));
    }

    private IEnumerator settle(ErrorableRequest trade)
    {
        yield return trade;

        if (!trade.TellFailure() && Finder.TryFind(out LocalCollectionViewProvider? marks))
        {
            // Whoever chose to have a copy needn't be told that it is new.
            marks.MarkArchetypeAsSeen(AccountCollectionViewModel.Name, archetypeID);
        }
    }

    private void move(int copies, int shards)
    {
        PendingDelta += copies;

        // Prices may have changed between one step and the way back.
        wallet.Pending = PendingDelta == 0 ? 0 : wallet.Pending + shards;
        markDirty();
        CommandUtil.Execute(new PlayAudio(copies > 0 ? "card/draw" : "reward/coin"));
    }
}
