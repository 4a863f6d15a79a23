using vantrel.cards;
using vantrel.cards.data;
using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Leaves out weapons, which are shown by what they add to their owner.</summary>
public sealed class FilterForNonWeaponCards : Component, IEntityFilter
{
    public ulong Version => 1;

    public IEnumerable<EntityComponent> Filter(IEnumerable<EntityComponent> entities) =>
        entities.Where(static entity => EntityUtil.IsCard(entity) && entity.TryGetOne<CardTypeData>()?.HasSubtype(SubtypesUtil.WeaponSubtype) != true);
}
