using vantrel.cards.archetypes;
using vantrel.cards.data;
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
        Dictionary<string, (int First, int Shown)> stacks = [];

        foreach (var entity in entities)
        {
            var key = keyOf(entity);
            var (first, shown) = stacks.GetValueOrDefault(key, (displayed.Count, 0));

            if (shown == 0 || shown < limitOf(entity))
            {
                stacks[key] = (first, shown + 1);
                displayed.Add(entity);
                counts.Add(1);
            }
            else
            {
                counts[first]++;
            }
        }
    }

    private static string keyOf(EntityComponent entity) =>
        $"Arch{entity.GetAttribute(VantrelAttributes.ArchID).Value}Text{entity.TryGetOne<CardTextLookup>()?.DisplayText}Cost{entity.TryGetOne<CardCostData>()?.Cost}";

    private int limitOf(EntityComponent entity)
    {
        using var meant = PooledList<EntityID>.Get();
        SelectableEntities.GetSelectableEntities(meant, entity, currentEntityListSelection);
        SelectableEntities.GetUnselectableEntities(meant, entity, currentEntityListSelection);
        return meant.Contains(entity.EntityID) ? currentEntityListSelection!.MaxToSelect : 1;
    }
}
