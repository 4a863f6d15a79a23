using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>Whether a unit will do something more when it is first chosen.</summary>
public sealed class RenownData(EntityComponent entity) : PendingEffectData<RenownData>(entity, VantrelAttributes.RenownCounters)
{
    public bool HasRenown => isPending;
}
