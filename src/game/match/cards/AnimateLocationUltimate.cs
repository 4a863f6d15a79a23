/*
 * Sets the "Ultimate" flag once a site has at least one ultimate counter; no counter value at all
 * compares as false.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.cards;

/// <summary>Shows that a site has done all its plans.</summary>
public sealed class AnimateLocationUltimate() : AnimateUnitFlag<EntityComponent>("Ultimate")
{
    /// <summary>
    /// Counters have a version of their own, which has to be added for a change in them to reach
    /// the animator.
    /// </summary>
    protected override ulong version => base.version + countersOf(Model!).Version;

    protected override bool applies(EntityComponent model) => countersOf(model).Value >= 1;

    private static Attribute<int?> countersOf(EntityComponent site) => site.GetAttribute(VantrelAttributes.UltimateCounters);
}
