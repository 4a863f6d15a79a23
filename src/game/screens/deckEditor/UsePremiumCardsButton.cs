/*
 * Finds plain cards in the deck and its market for which premium copies are left, and swaps them
 * one by one through the scene's model. The same search decides whether the button shows, so it is
 * offered only while it finds a swap.
 */
using vantrel.cards.archetypes;
using vantrel.decks.edit;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.deckEditor;

/// <summary>Offers to put the premium copies that a player has in the place of plain ones, as long as there are any for the deck.</summary>
public sealed class UsePremiumCardsButton : VersionedSubscriber<UnownedCountsData>
{
    [Authored]
    private SceneObject button = null!;

    /// <summary>Comes first: cards that the player lacks can be bought there.</summary>
    [Authored]
    private SceneObject buyAllButton = null!;

    private DeckEditScene scene = null!;
    private ArchetypeFamilyUtil families = null!;

    public void Use()
    {
        // The list is complete before the first swap, as each swap changes the piles from which it
        // was made.
        foreach (var (plain, premium, count, isInMarket) in findAll())
        {
            for (var i = 0; i < count; i++)
            {
                exchange(plain, premium, isInMarket);
            }
        }
    }

    protected override void start() => (scene, families) = (Finder.FindOrThrow<DeckEditScene>(), Finder.FindOrThrow<ArchetypeFamilyUtil>());

    protected override void dirtyUpdate() => button.SetActive(!buyAllButton.ActiveSelf && findAll().Count > 0);

    private void exchange(ArchetypeID plain, ArchetypeID premium, bool isInMarket)
    {
        // The premium copy goes in only once a plain one has come out, so a failed removal doesn't
        // make the pile grow.
        if (isInMarket ? scene.Model.MoveFromMarket(plain) : scene.Model.MoveFromDeck(plain))
        {
            _ = isInMarket ? scene.Model.MoveToMarket(premium) : scene.Model.MoveToDeck(premium);
        }
    }

    private List<(ArchetypeID Plain, ArchetypeID Premium, int Count, bool IsInMarket)> findAll()
    {
        var found = new List<(ArchetypeID Plain, ArchetypeID Premium, int Count, bool IsInMarket)>();

        foreach (var (pile, cards) in scene.Model.InProgressPiles)
        {
            foreach (var (card, count) in cards)
            {
                var premiums = families.GetArchetypeFamilyPremiumSet(card);
                // A card that is itself premium needs no swap.
                var plain = premiums.Contains(card) ? 0 : count;

                foreach (var premium in premiums)
                {
                    // Copies promised to an earlier entry are gone for this one: with 3 left and 2
                    // taken for the deck, the market gets 1 at most.
                    var taken = found.Where(one => one.Premium == premium).Sum(static one => one.Count);
                    var left = scene.Model.RemainingStacks.Counts.GetValueOrDefault(premium) - taken;

                    // With 4 plain cards and 3 copies left, 3 are swapped, and the next premium of
                    // the family can replace the remaining one.
                    if (Math.Min(plain, left) is var some and > 0)
                    {
                        found.Add((card, premium, some, pile == DeckConstants.MARKET_PILE));
                        plain -= some;
                    }
                }
            }
        }

        return found;
    }
}
