using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Keeps the abilities that are used up one option after the other, such as a site's plans.</summary>
public sealed class FilterForAbilitiesWithUsedOptionsAttribute : Component, IEntityFilter
{
    public ulong Version => 0;

    public IEnumerable<EntityComponent> Filter(IEnumerable<EntityComponent> entities) => entities.Where(
        static entity => EntityUtil.IsAbility(entity) && entity.GetAttribute(VantrelAttributes.UsedOptions).Value is not null);
}
