/*
 * Reads the answer from the configuration of this frame; one without a MOZConfig counts as not
 * enlarged.
 */
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is an enlarged copy.</summary>
public sealed class MozCondition : EffectCondition
{
    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => (config.MOZConfig?.IsMoz == true) != not;
}
