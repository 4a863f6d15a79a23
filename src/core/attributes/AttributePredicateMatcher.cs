using vrk.core.ids;

namespace vrk.core.attributes;

/// <summary>Tells whether objects meet conditions on their attributes.</summary>
public static class AttributePredicateMatcher
{
    /// <summary>
    /// Whether the attribute has one of the values that the condition names. Of a list one element is enough; what has no value
    /// meets no condition.
    /// </summary>
    public static bool Matches(IHasAttributes holder, AttributePredicate predicate)
    {
        ArgumentNullException.ThrowIfNull(predicate);

        if (predicate.attributeMask is not { } mask || holder.GetAttribute(mask.key)?.ObjectValue is not { } value)
        {
            return false;
        }

        return value is Array elements ? elements.Cast<object?>().Any(element => isNamed(element, mask)) : isNamed(value, mask);
    }

    /// <summary>Whether it meets every condition. It does if there is none.</summary>
    public static bool MatchesAll(IHasAttributes holder, IEnumerable<AttributePredicate> predicates) => predicates.All(predicate => Matches(holder, predicate));

    private static bool isNamed(object? value, AttributeMask mask) =>
        value is not null && Array.Exists(mask.values, named => value.Equals(named) || isNamedByText(value, named));

    /// <summary>Conditions that came as JSON name members of enumerations and identifiers by their texts.</summary>
    private static bool isNamedByText(object value, object? named) =>
        value is Enum or TypedID && named is string text && value.ToString() == text;
}
