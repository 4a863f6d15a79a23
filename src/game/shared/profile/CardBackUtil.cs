using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.profile;

public static class CardBackUtil
{
    /// <summary>The card back of those who never chose one.</summary>
    public static readonly ArchetypeID DefaultCardBackID = new("3cca5d50-d947-11e7-8f1a-0800200c9a66");

    /// <summary>The card back that the account has chosen.</summary>
    public static ArchetypeID GetSelectedCardBackID(IHasAttributes account) =>
        account.GetAttribute(VantrelAttributes.SelectedCardBack).Value ?? DefaultCardBackID;
}
