/*
 * Answers from a live attribute at each call and keeps no copy, so its version is simply the
 * attribute's own.
 */
using vrk.core.attributes;

namespace vantrel.cards;

/// <summary>What cannot harm a unit.</summary>
public sealed class InvulerabilityData(LiveAttribute<Invulnerability[]> invulnerabilities) : DataComponent, IVersionedModel
{
    public ulong Version => invulnerabilities.Version;

    /// <summary>
    /// An attribute without a value counts as an empty list, which gives false.
    /// </summary>
    public bool Contains(Invulnerability invulnerability) => Array.IndexOf(invulnerabilities.Value ?? [], invulnerability) >= 0;

    public override string ToString() =>
        $"InvulnerabilityData - {(invulnerabilities.Value is { } known ? string.Join(", ", known) : "None")}";
}
