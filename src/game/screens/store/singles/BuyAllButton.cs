/*
 * Keeps a button visible while MissingCards finds something in the deck's unowned counts that can
 * be bought. A click works the list out afresh and hands it, with total count and price, to a
 * prompt; the purchase itself isn't made here.
 */
using vantrel.data;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.prompts;
using vantrel.prompts.offers;
using vrk.core.data;

namespace vantrel.store.singles;

/// <summary>Offers to buy all that a deck lacks, as long as any of it can be had. The player sees the cards first.</summary>
public sealed class BuyAllButton : VersionedSubscriber<UnownedCountsData>
{
    [Authored]
    private SceneObject button = null!;

    private SinglesPricingProvider prices = null!;

    /// <summary>
    /// What can be bought depends on the prices too, so their version is added to the base one.
    /// </summary>
    protected override ulong version => base.version + prices.Version;

    public void Event_ShowPrompt()
    {
        var missing = new MissingCards(Model!);
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new BuyAllPrompt(new DataComposition(
            missing,
            new BasicName(L.LT("deckbuilder.missing", missing.Count)),
            new BasicDescription(L.LT("deckbuilder.missing.question", L.Amount(missing.Price))),
            new BasicDataList(missing.Cards.Select(static one => new DataComposition(new ArchetypeStack(one.Card) { CommonCount = one.Count })))))));
    }

    protected override void start() => prices = Finder.FindOrThrow<SinglesPricingProvider>();

    protected override void dirtyUpdate() => button.SetActive(new MissingCards(Model!).Count > 0);
}
