using System.Collections;
using vantrel.collection;
using vantrel.decks.edit;
using vantrel.notices;
using vantrel.sound;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.store.singles;

/// <summary>Buys the cards that a deck lacks, for a button that can be used as long as the player has the shards.</summary>
public sealed class BuyMissingCards : Subscriber<MissingCards>, ISelectableValidatorWithTooltip, IPriceValidator
{
    [Authored]
    private Text label = null!;

    /// <summary>What the player agrees to.</summary>
    private int price;

    public bool Validate => Shortfall.Amount == 0;

    public bool enabled => Enabled;

    public LocalizableText? DisabledTooltip => Shortfall.Advice;

    public Shortfall Shortfall => Shortfall.Of(CurrencyTypes.VantrelStones, price);

    public void Buy() => CommandUtil.Execute(buy(Model!, price));

    protected override void modelChanged()
    {
        price = Model!.Price;
        label.Value = L.Amount(price);
    }

    private static IEnumerator buy(MissingCards missing, int price)
    {
        // The server only knows what it has told last.
        if (!missing.StillCost(price))
        {
            Toaster.Refuse("store.newprice");
            yield break;
        }

        var purchase = new PurchaseArchetypesCommand(missing.Cards.ToDictionary(static one => one.Card.ArchetypeID, static one => one.Count));
        yield return purchase;

        if (purchase.TellFailure())
        {
            yield break;
        }

        CommandUtil.Execute(new PlayAudio("card/draw"));
        Toaster.Tell(L.LT("deckbuilder.missing.bought", missing.Count, L.Amount(price)));

        // Whoever chose to have a card needn't be told that it is new.
        if (Finder.TryFind(out LocalCollectionViewProvider? marks))
        {
            foreach (var (card, _) in missing.Cards)
            {
                marks.MarkArchetypeAsSeen(AccountCollectionViewModel.Name, card.ArchetypeID);
            }
        }
    }
}
