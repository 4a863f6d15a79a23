using vantrel.collection;
using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>Lists the cards of a pile. A question that is open meanwhile comes back afterwards; closing the list answers nothing.</summary>
public sealed class DisplayCardListReveal : Subscriber<EntityComponent>
{
    [Authored]
    private string titleLocString = "prompt.header.default";

    /// <summary>By cost and name. If not, the newest come first.</summary>
    [Authored]
    private bool sortCards;

    /// <summary>Whether the list opens also if there is nothing in it.</summary>
    [Authored]
    private bool allowEmpty;

    public void Event_OnClick()
    {
        if (Model is { Children: var pile } && (allowEmpty || pile.Count > 0) && Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            EntityComponent[] cards = [.. sortCards ? pile.Order(Comparer<EntityComponent>.Create(compare)) : pile.Reverse()];
            dialogs.OpenCardListDialog(L.LT(titleLocString, [cards.Length]), cards);
        }
    }

    private static int compare(EntityComponent card, EntityComponent other) => SortUtil.SortCardsForPlaymatReveal(card.Composition!, other.Composition!);
}
