using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.pooling;

namespace vantrel.match.selection.input;

/// <summary>Finds out what the player can mean by something that they point at. What is found is added to the list.</summary>
public static class SelectableEntities
{
    /// <summary>What the player can choose or take back by touching something: itself, or what belongs to it. The most obvious one of several.</summary>
    public static EntityID? FindMeant(EntityComponent entity, IEntityListSelection choice)
    {
        using var meant = PooledList<EntityID>.Get();
        FindAllMeant(meant, entity, choice);
        return meant.Count > 0 ? meant[0] : null;
    }

    /// <inheritdoc cref="FindMeant"/>
    public static void FindAllMeant(List<EntityID> found, EntityComponent entity, IEntityListSelection choice)
    {
        var known = MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID);
        GetSelectableEntities(found, known, choice);
        GetUnselectableEntities(found, known, choice);
    }

    /// <summary>Whether the player can choose it, or take it back.</summary>
    public static bool IsMeant(EntityComponent entity, ISelectionRoot? offer) =>
        offer?.Current is IEntityListSelection choice && FindMeant(entity, choice) is not null;

    /// <summary>Whether it can only be taken back. Some can be chosen several times.</summary>
    public static bool IsChosen(EntityID entity, IEntityListSelection choice) =>
        choice.PreviousSelections.Contains(entity) && !choice.AvailableSelections.Contains(entity);

    /// <summary>Itself, what waits on the stack in the same place or because of it, and what is attached to it: as far as it can be chosen.</summary>
    public static void GetSelectableEntities(List<EntityID> found, EntityComponent? entity, ISelectionNode? node)
    {
        if (entity is not { Introduced: true } || node is not IEntityListSelection choice || MatchQueues.Find().GetSelectionTimeline is not { } match)
        {
            return;
        }

        var available = choice.AvailableSelections;
        addIfIn(available, found, entity.EntityID);

        if (EntityUtil.IsStack(entity.Parent))
        {
            foreach (var other in entity.Parent.Children)
            {
                if (other != entity)
                {
                    addIfIn(available, found, other.EntityID);
                }
            }
        }

        using var sources = PooledList<EntityID>.Get();
        match.StackEffects.GetTargetingEntitiesRecursive(entity.EntityID, sources);

        if (EntityUtil.IsPlayer(entity))
        {
            using var own = PooledList<EntityID>.Get();
            match.StackEffects.GetTargetlessStackEntries(own);

            foreach (var source in own)
            {
                if (EntityUtil.ControlledBy(match.Entities?.Find(source), entity))
                {
                    sources.Add(source);
                }
            }
        }

        foreach (var source in sources)
        {
            addIfIn(available, found, source);
        }

        addChildren(available, found, entity);
    }

    /// <summary>What was chosen before and can be taken back.</summary>
    public static void GetUnselectableEntities(List<EntityID> found, EntityComponent? entity, ISelectionNode? node)
    {
        if (entity is null || node is not IEntityListSelection choice)
        {
            return;
        }

        if (choice is not ICostedSelection { ChooseDuplicateTargets: true })
        {
            addIfIn(choice.PreviousSelections, found, entity.EntityID);
        }

        using var chosen = PooledList<EntityID>.Get();
        SelectionUtil.GetAllPriorSelections(node, chosen);
        addChildren(chosen, found, entity);
    }

    /// <summary>What lies in a place has nothing to do with the place.</summary>
    private static void addChildren(IReadOnlyList<EntityID> wanted, List<EntityID> found, EntityComponent entity)
    {
        if (!EntityUtil.IsPile(entity))
        {
            foreach (var child in entity.Children)
            {
                addIfIn(wanted, found, child.EntityID);
            }
        }
    }

    private static void addIfIn(IReadOnlyList<EntityID> wanted, List<EntityID> found, EntityID entity)
    {
        if (wanted.Contains(entity) && !found.Contains(entity))
        {
            found.Add(entity);
        }
    }
}
