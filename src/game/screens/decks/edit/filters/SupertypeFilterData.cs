using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards that have one of these supertypes, such as heroes.</summary>
/// <param name="resetEnabled">Whether the player can lift it. Screens that are about heroes alone keep it.</param>
public sealed class SupertypeFilterData(bool resetEnabled = false) : EnumFilterData<Supertypes>
{
    public override bool Matches(ArchetypeComponent card) => SelectedValues.Count == 0
        || (card.GetAttribute(VantrelAttributes.Rarity).Value is not null
            && (card.GetAttribute(VantrelAttributes.SupertypeList).Value ?? []).Any(SelectedValues.Contains));

    public override void Reset()
    {
        if (resetEnabled)
        {
            base.Reset();
        }
    }
}
