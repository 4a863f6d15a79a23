/*
 * Looks for fixed names in the status and suppressed effect lists at each read; a missing list
 * counts as not containing them.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>Whether a unit is stunned, and for how long.</summary>
public sealed class StunData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    /// <summary>
    /// Whole entries are compared, so "StunnedFading" alone doesn't make this true.
    /// </summary>
    public bool IsStunned => statuses.Value?.Contains("Stunned") == true;

    /// <summary>Whether it wakes up with the next turn.</summary>
    public bool IsStunFading => statuses.Value?.Contains("StunnedFading") == true;

    public bool IsPermanentlyStunned => suppressEffects.Value?.Contains("CannotReady") == true;

    /// <summary>
    /// Covers both lists, since the permanent stun comes from the suppressed effects and not from
    /// the statuses.
    /// </summary>
    public override ulong Version => statuses.Version + suppressEffects.Version;

    private Attribute<string[]> statuses => attributes.GetAttribute(VantrelAttributes.StatusList);

    private Attribute<string[]> suppressEffects => attributes.GetAttribute(VantrelAttributes.SuppressEffectList);

    public override DataComponent Clone() => new StunData(attributes);

    public override string ToString() => GetType().Name;
}
