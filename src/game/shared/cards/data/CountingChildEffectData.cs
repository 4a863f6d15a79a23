/*
 * Reads a current and a total count live from the card's attributes, with a missing value read as
 * zero. Nothing is cached here, so the version is built from the same two attributes.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>An effect that counts something up to a number.</summary>
public sealed class CountingChildEffectData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    public int CurrentCount => current.Value ?? 0;

    public int TotalCount => total.Value ?? 0;

    /// <summary>
    /// A change to either count, even one that leaves the other alone, shows up in the sum.
    /// </summary>
    public override ulong Version => current.Version + total.Version;

    private Attribute<int?> current => attributes.GetAttribute(VantrelAttributes.GenericCounters);

    private Attribute<int?> total => attributes.GetAttribute(VantrelAttributes.ActivationsCount);

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"CountingChildEffectData:\n\tCurrent Count:{CurrentCount}\n\tTotal Count:{TotalCount}\n");
}
