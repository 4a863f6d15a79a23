using vrk.protocol;

namespace vantrel.social;

/// <summary>Shows all the cards that a message names.</summary>
public sealed class LinkedTextLoadAll : Component
{
    public void Event_OnClick() => Object.GetComponentInParents<LinkedTextCardRenderer>()!.UpdateLinkedCardList(showAll: true);
}
