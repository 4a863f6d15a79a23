using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>Lists the cards of a pile, the newest first. A question that is open meanwhile comes back afterwards; closing the list answers nothing.</summary>
public sealed class DisplayCardListReveal : Subscriber<EntityComponent>
{
    [Authored]
    private string titleLocString = "prompt.header.default";

    public void Event_OnClick()
    {
        if (Model is { Children: { Count: > 0 } cards } && Finder.TryFind(out CardList? list))
        {
            list.Open(L.LT(titleLocString, [cards.Count]), cards);
        }
    }
}
