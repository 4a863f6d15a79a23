using vantrel.cards;
using vantrel.match.selection.input;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.pooling;

namespace vantrel.match.dialogs;

/// <summary>
/// Shows relics that are alike as one card with their number. Of those that can be chosen several times over, as many stand side by side.
/// </summary>
/// <param name="currentEntityListSelection">What the player is asked meanwhile; null for nothing.</param>
public sealed class RelicListDisplayOverride(IEntityListSelection? currentEntityListSelection) : IRevealDialogEntityDisplayOverride
{
    public void GetDisplayedEntitiesAndStackCounts(IEnumerable<EntityComponent> entities, out List<EntityComponent> displayed, out List<int> counts)
    {
        (displayed, counts) = ([], []);

        foreach (var entity in entities)
        {
            var first = displayed.FindIndex(other => CardUtil.AreAlike(entity, other));

            if (first < 0 || displayed.Count(other => CardUtil.AreAlike(entity, other)) < limitOf(entity))
            {
                displayed.Add(entity);
                counts.Add(1);
            }
            else
            {
                counts[first]++;
            }
        }
    }

    private int limitOf(EntityComponent entity)
    {
        using var meant = PooledList<EntityID>.Get();
        SelectableEntities.GetSelectableEntities(meant, entity, currentEntityListSelection);
        SelectableEntities.GetUnselectableEntities(meant, entity, currentEntityListSelection);
        return meant.Contains(entity.EntityID) ? currentEntityListSelection!.MaxToSelect : 1;
    }
}
