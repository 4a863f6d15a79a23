/*
 * Applies upgrades to an archetype's attributes and creates a new archetype with the same ID from
 * the result, adding an UpgradesData that records the upgrades' IDs. Changes run in the order of
 * the upgrades, and each one starts from the result of the one before.
 */
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards.upgrades;

public static class VantrelUpgradeUtil
{
    /// <summary>The hero as the upgrades make them. The archetype itself stays as it is.</summary>
    public static ArchetypeComponent CloneWithMods(ArchetypeComponent archetype, IReadOnlyCollection<UpgradeData> upgrades)
    {
        var attributes = new MutableAttributes((ReadOnlyAttributes)archetype);

        // Changes without an ObjectModValue are passed over. Two changes of +2 and +3 to a number
        // 20 add up to 25.
        foreach (var change in upgrades.SelectMany(static upgrade => upgrade.Attributes).Where(static change => change.ObjectModValue is not null))
        {
            attributes.SetAttribute(modified(attributes.GetAttribute(change.Name), change));
        }

        var clone = VantrelArchetypes.CreateArchetype(archetype.ArchetypeID, attributes);
        clone.Add(new UpgradesData(upgrades.Select(static upgrade => upgrade.UpgradeID), []));
        return clone;
    }

    /// <summary>Numbers add up and lists grow. Whatever else an upgrade changes takes the place of the hero's own.</summary>
    private static BaseAttribute modified(BaseAttribute own, BaseAttribute change) => (own, change) switch
    {
        (Attribute<int?> number, Attribute<int?> { ModValue: { } more }) =>
            new Attribute<int?>(own.Name, (number.Value ?? 0) + more, (number.OriginalValue ?? 0) + more, (number.ModValue ?? 0) + more),
        (Attribute<string[]> words, Attribute<string[]> { ModValue: { } more }) => joined(words, more),
        (Attribute<AbilityID[]> abilities, Attribute<AbilityID[]> { ModValue: { } more }) => joined(abilities, more),
        _ => change,
    };

    /// <summary>
    /// Union keeps the hero's own items first and drops duplicates, so an item granted twice
    /// appears once. Null counts as empty, and OriginalValue stays as it was, unlike with numbers.
    /// </summary>
    private static Attribute<T[]> joined<T>(Attribute<T[]> own, T[] more) =>
        new(own.Name, [.. (own.Value ?? []).Union(more)], own.OriginalValue, [.. (own.ModValue ?? []).Union(more)]);
}
