/*
 * Fills its five groups of requesters once, from the player's first deck and from the archetypes.
 * OnFrame waits until the collection, the archetypes and the decks are initialized; fill then
 * sorts the stacks of the main deck, and give hands them out to the places that the scene has.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.cards.views;
using vantrel.decks.model;
using vantrel.profile;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.scenes;

/// <summary>Shows what a player owns in every way that screens have for it.</summary>
public sealed class StacksDemo : Component
{
    [Authored]
    private ArchetypeRequester[] whole = [];

    [Authored]
    private ArchetypeRequester[] stacks = [];

    [Authored]
    private ArchetypeRequester[] tiles = [];

    [Authored]
    private ArchetypeRequester[] pictures = [];

    [Authored]
    private ArchetypeRequester[] others = [];

    private bool isFilled;

    protected override void OnFrame()
    {
        if (!isFilled && Finder.TryFind(out Collection? collection) && collection.Initialized && Archetypes.Find().Initialized && Decks.Find().Initialized)
        {
            // Set before fill, so an exception there isn't met again on each frame.
            isFilled = true;
            fill();
        }
    }

    private void fill()
    {
        var deck = new ArchetypeStacks(ArchetypeSourceData.Sources.Deck, combinePremiums: true);
        deck.AddAllCounts(DeckUtil.GetMainDeck(Decks.Find().All.Values.First()));
        // False sorts before true, so the Power cards come last, and the others keep their order.
        var shown = deck.Stacks.OrderBy(static stack => stack.RenderComposition.GetOne<CardTypeData>().CardType == CardTypes.Power).ToArray();
        give(whole, shown.Select(static stack => stack.RenderComposition));
        give(stacks, shown.Select(static stack => stack.Composition!));
        // Reversed, the tiles begin with the Power cards.
        give(tiles, shown.Reverse().Select(static stack => stack.Composition!));
        // The first 4 stacks are passed over: of 10, the pictures get the fifth to the tenth.
        give(pictures, shown.Skip(4).Select(static stack => stack.Composition!));
        var all = Archetypes.Find().All.Values;
        give(others,
        [
            Decks.Find().All.Values.First().Composition!,
            all.First(static thing => thing.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Avatar).Composition!,
            productOf(ProductTypes.Sleeve),
            productOf(ProductTypes.Packs),
        ]);

        DataComposition productOf(ProductTypes type) => all.First(thing => thing.GetAttribute(VantrelAttributes.ProductType).Value == type).Composition!;
    }

    /// <summary>
    /// Zip stops at the shorter side: 3 places and 5 things leave 2 things out, 5 places and 3
    /// things leave 2 places untouched.
    /// </summary>
    private static void give(ArchetypeRequester[] places, IEnumerable<DataComposition> things)
    {
        foreach (var (place, thing) in places.Zip(things))
        {
            place.ArchetypeComposition = thing;
        }
    }
}
