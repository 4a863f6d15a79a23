using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.engine.ui;

namespace vantrel.decks.select;

/// <summary>Lets the player choose beside the deck which of their totems stands on the board. There is none of it for those who have only one.</summary>
public sealed class TotemSelectView : Component
{
    private ArchetypeComponent[] ownedTotems = [];
    private int totemIndex;

    /// <summary>Shows the chosen one.</summary>
    [Authored]
    private SubscriptionProvider selected = null!;

    [Authored]
    private Selectable leftButton = null!;

    [Authored]
    private Selectable rightButton = null!;

    public void MoveLeft() => show(totemIndex - 1);

    public void MoveRight() => show(totemIndex + 1);

    protected override void OnStarted()
    {
        var collection = Collection.Find();
        ownedTotems =
        [
            .. Archetypes.Find().GetArchetypesWithMatchingAttribute(VantrelAttributes.ProductType, ProductTypes.Collectibles)
                .Where(totem => collection.GetTotalCount(totem.ArchetypeID) > 0)
                .OrderBy(static totem => totem.GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? 0),
        ];

        if (ownedTotems.Length < 2)
        {
            Object.SetActive(false);
            return;
        }

        var chosen = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad).Value;
        show(Array.FindIndex(ownedTotems, totem => totem.ArchetypeID == chosen));
    }

    private void show(int index)
    {
        totemIndex = Math.Clamp(index, 0, ownedTotems.Length - 1);
        selected.Data = ownedTotems[totemIndex].Composition;
        leftButton.Interactable = totemIndex > 0;
        rightButton.Interactable = totemIndex < ownedTotems.Length - 1;
        ContextObjectUtil.GetContextObjectByComponent<SelectedTotem>(BaseSelectDeck.ContextName)?.Totem = ownedTotems[totemIndex].ArchetypeID;
    }
}
