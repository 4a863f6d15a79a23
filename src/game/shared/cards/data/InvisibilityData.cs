/*
 * Answers from the status attribute at each read, and a missing status counts as visible.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>Whether a unit hides what it is from the opponent.</summary>
public sealed class InvisibilityData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    public bool IsInvisible => status.Value == true;

    /// <summary>
    /// The flavor counts too, though it has no say in IsInvisible, because ToString shows it.
    /// </summary>
    public override ulong Version => base.Version + flavor.Version + status.Version;

    private Attribute<string> flavor => attributes.GetAttribute(VantrelAttributes.KeywordMFlavor);

    private Attribute<bool?> status => attributes.GetAttribute(VantrelAttributes.KeywordMStatus);

    public override string ToString() => $"InvisibilityData - Flavor: {flavor.Value}, IsInvisible: {IsInvisible}";
}
