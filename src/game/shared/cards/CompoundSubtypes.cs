using static vantrel.cards.SubtypesUtil;

namespace vantrel.cards;

/// <summary>The pairs of subtypes for which a card's type line has a text of its own.</summary>
public static class CompoundSubtypes
{
    public static readonly IReadOnlySet<IList<string>> SpecialLocalizedTypes = new HashSet<IList<string>>(GetImmutableSubtypesListComparer())
    {
        new[] { FastSubtype, SpellSubtype },
        new[] { RelicSubtype, WeaponSubtype },
        new[] { CursedSubtype, RelicSubtype },
        new[] { FastSubtype, WeaponSubtype },
        new[] { FastSubtype, CurseSubtype },
    };
}
