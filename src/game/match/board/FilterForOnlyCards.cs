/*
 * Keeps the entities that EntityUtil.IsCard accepts; Version is constant because the test depends
 * on no state here.
 */
using vrk.core.match;

namespace vantrel.match.board;

public sealed class FilterForOnlyCards : Component, IEntityFilter
{
    public ulong Version => 1;

    public IEnumerable<EntityComponent> Filter(IEnumerable<EntityComponent> entities) => entities.Where(EntityUtil.IsCard);
}
