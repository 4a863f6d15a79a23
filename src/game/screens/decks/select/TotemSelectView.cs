/*
 * Steps through the totems that the player owns and keeps the chosen one in the context of the
 * deck choice. start collects them and begins with the one set on the account; the buttons then
 * move totemIndex by one. dirtyUpdate shows the deck's own totem instead if it has one, and locks
 * both buttons.
 */
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.model;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.decks.select;

/// <summary>
/// Lets the player choose beside the deck which of their totems stands on the board. A deck that has one of its own keeps it. There is nothing
/// to choose for those who have only one.
/// </summary>
public sealed class TotemSelectView : VersionedSubscriber<DeckComponent>
{
    private ArchetypeComponent[] ownedTotems = [];
    private int totemIndex;

    /// <summary>Shows the one that the match will have.</summary>
    [Authored]
    private SubscriptionProvider selected = null!;

    [Authored]
    private Selectable leftButton = null!;

    [Authored]
    private Selectable rightButton = null!;

    /// <summary>Says whose it is.</summary>
    [Authored]
    private StringTooltipSource tip = null!;

    public void MoveLeft() => move(-1);

    public void MoveRight() => move(1);

    protected override void start()
    {
        var collection = Collection.Find();
        // The order decides what left and right lead to. Totems without a sort order count as 0.
        ownedTotems =
        [
            .. Archetypes.Find().GetArchetypesWithMatchingAttribute(VantrelAttributes.ProductType, ProductTypes.Collectibles)
                .Where(totem => collection.GetTotalCount(totem.ArchetypeID) > 0)
                .OrderBy(static totem => totem.GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? 0),
        ];

        // This has to return before choose, which can't work on an empty array: its upper bound
        // would be -1.
        if (ownedTotems.Length < 2)
        {
            Object.SetActive(false);
            return;
        }

        var chosen = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad).Value;
        // If no owned totem matches the account, FindIndex gives -1, which choose turns into 0,
        // the first.
        choose(Array.FindIndex(ownedTotems, totem => totem.ArchetypeID == chosen));
    }

    protected override void dirtyUpdate()
    {
        // Only owned totems are searched, so a deck whose totem the player lacks is treated as
        // having none.
        var own = Model!.Piles.TryGetValue(DeckConstants.TOTEM_PILE, out var pile)
            ? Array.Find(ownedTotems, totem => pile.ContainsKey(totem.ArchetypeID))
            : null;
        selected.Data = (own ?? ownedTotems.ElementAtOrDefault(totemIndex))?.Composition;
        leftButton.Interactable = own is null && totemIndex > 0;
        rightButton.Interactable = own is null && totemIndex < ownedTotems.Length - 1;
        tip.TooltipString = own is null ? "decks.totem.tip" : "decks.totem.own";
    }

    private void move(int step)
    {
        choose(totemIndex + step);
        // The index isn't part of the deck's version, so the view is redrawn by hand.
        dirtyUpdate();
    }

    private void choose(int index)
    {
        // With three totems, 3 becomes 2 and -1 becomes 0.
        totemIndex = Math.Clamp(index, 0, ownedTotems.Length - 1);
        ContextObjectUtil.GetContextObjectByComponent<SelectedTotem>(BaseSelectDeck.ContextName)?.Totem = ownedTotems[totemIndex].ArchetypeID;
    }
}
