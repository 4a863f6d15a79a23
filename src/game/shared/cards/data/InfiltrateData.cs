using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>Whether a unit will do something more when it first gets through to the enemy player.</summary>
public sealed class InfiltrateData(EntityComponent entity) : PendingEffectData<InfiltrateData>(entity, VantrelAttributes.InfiltrateCount)
{
    public bool HasInfiltrate => isPending;
}
