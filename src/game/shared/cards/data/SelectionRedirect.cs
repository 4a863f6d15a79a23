using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>The ability that is selected when the player selects the card through an action.</summary>
public sealed class SelectionRedirect(AbilityID ability) : DataComponent
{
    public AbilityID Ability => ability;
}
