/*
 * Holds subtype names as constants and compares lists of them by content, so that a set like
 * CompoundSubtypes.SpecialLocalizedTypes finds a pair by a newly made list.
 */
namespace vantrel.cards;

/// <summary>The subtypes of cards that the client itself knows.</summary>
public static class SubtypesUtil
{
    public const string AvatarSubtype = "Avatar";
    public const string CurseSubtype = "Curse";
    public const string CursedSubtype = "Cursed";
    public const string FastSubtype = "Fast";
    public const string RelicSubtype = "Relic";
    public const string SpellSubtype = "Spell";
    public const string UltimateSubtype = "Ultimate";
    public const string UpgradeSubtype = "Upgrade";
    public const string WeaponSubtype = "Weapon";

    /// <summary>Compares lists of subtypes, whose order counts.</summary>
    public static IEqualityComparer<IList<string>> GetImmutableSubtypesListComparer() => new ImmutableSubtypeListEqualityComparer();

    public sealed class ImmutableSubtypeListEqualityComparer : IEqualityComparer<IList<string>>
    {
        /// <summary>
        /// Two nulls are equal, but null and an empty list are not.
        /// </summary>
        public bool Equals(IList<string>? x, IList<string>? y) =>
            ReferenceEquals(x, y) || (x is not null && y is not null && x.SequenceEqual(y));

        /// <summary>
        /// Must agree with Equals: the same texts in the same order give the same hash. A list that
        /// is changed while it is a key can no longer be found.
        /// </summary>
        public int GetHashCode(IList<string> list)
        {
            var hash = 757602046;

            foreach (var subtype in list)
            {
                // Overflow wraps around here instead of throwing, even where arithmetic is
                // checked.
                hash = unchecked((hash * 31) + subtype.GetHashCode());
            }

            return hash;
        }
    }
}
