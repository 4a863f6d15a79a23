/*
 * Serves as either the buy or the sell button of a card, as operation says. dirtyUpdate takes the
 * state from PendingCommerceData: it shows or hides the button, writes the price, and sets
 * Interactable and the tooltip. A click goes to Sell or Buy of the same model, and Validate
 * repeats what Interactable says.
 */
using vantrel.collection;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.store.singles;

/// <summary>Gets a copy of a card or sells one, and takes the other one's work back first.</summary>
public sealed class SingleCommerceButton : VersionedSubscriber<PendingCommerceData>, IPriceValidator
{
    [Authored]
    private Button button = null!;

    [Authored]
    private Text price = null!;

    [Authored]
    private Operation operation;

    /// <summary>Gone where cards of this rarity aren't traded; without any the button itself is.</summary>
    [Authored]
    private SceneObject[]? disableObjects;

    public enum Operation
    {
        BuyButton = 0,
        SellButton = 1,
    }

    public bool Validate => button.Interactable;

    public bool enabled => Enabled;

    /// <summary>
    /// The default for sales, for cards that can't be bought and for a full playset, where shards
    /// aren't what is lacking. Otherwise a price of 100 with a balance of 70 gives 30, and with 150
    /// gives 0.
    /// </summary>
    public Shortfall Shortfall => operation == Operation.BuyButton && Model is { IsTraded: true } trade
        && trade.CommerceData.Purchaseable && trade.Copies < SetCards.Playset
        ? new(CurrencyTypes.VantrelStones, Math.Max(0, trade.BuyPrice - trade.Balance))
        : default;

    public void BuyOrSell()
    {
        if (operation == Operation.SellButton)
        {
            Model!.Sell();
        }
        else
        {
            Model!.Buy();
        }
    }

    protected override void dirtyUpdate()
    {
        show(Model!.IsTraded);

        // SellPrice and BuyPrice throw for a card that isn't traded, so they mustn't be read then.
        if (!Model.IsTraded)
        {
            return;
        }

        var isSale = operation == Operation.SellButton;
        // A step that undoes another shows that one's price: with 1 copy pending to buy, the sell
        // button gives back the buy price.
        var amount = isSale
            ? (Model.PendingDelta < 1 ? Model.SellPrice(forUndo: false) : Model.BuyPrice)
            : (Model.PendingDelta < 0 ? Model.SellPrice(forUndo: true) : Model.BuyPrice);
        price.Value = (isSale ? "+" : "-") + L.Amount(amount);
        var isAllowed = isSale ? Model.CanSell : Model.CanBuy;
        button.Interactable = isAllowed;

        if (Object.TryGetComponent<StringTooltipSource>(out var tooltip))
        {
            // While PurchaseReadyValidator isn't ready, the cause isn't the card, so no reason is
            // given.
            tooltip.TooltipString = isAllowed || !PurchaseReadyValidator.IsReady ? "" : reason(isSale);
        }
    }

    private string reason(bool isSale) => isSale
        ? Model!.CommerceData.CantSellReason ?? L.LT("collection.trade.cantsell")
        : Model!.CommerceData.CantBuyReason
            ?? (Model.Copies >= SetCards.Playset ? L.LT("collection.trade.enough") : Shortfall.Advice.DisplayText);

    private void show(bool isTraded)
    {
        // An empty array isn't null: nothing is switched then, not even the button.
        if (disableObjects is null)
        {
            button.Object.SetActive(isTraded);
            return;
        }

        foreach (var shown in disableObjects)
        {
            if (shown.Exists())
            {
                shown.SetActive(isTraded);
            }
            else
            {
                Log.Error($"{this}: disableObjects has a missing serialized object");
            }
        }
    }
}
