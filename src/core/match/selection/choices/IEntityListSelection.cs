namespace vrk.core.match.selection.choices;

/// <summary>A choice among entities of a match.</summary>
public interface IEntityListSelection : ISelectionNode
{
    /// <summary>What can be chosen now. The list is good until the next choice.</summary>
    IReadOnlyList<EntityID> AvailableSelections { get; }

    /// <summary>What is chosen, in this order. The list is good until the next choice.</summary>
    IReadOnlyList<EntityID> PreviousSelections { get; }

    /// <summary>What has to be chosen.</summary>
    IReadOnlyList<EntityID> ForcedSelections { get; }

    /// <summary>-1 for any number.</summary>
    int MaxToSelect { get; }

    int MinToSelect { get; }

    void Select(EntityID entity);

    void Unselect(EntityID entity);

    /// <summary>The step that follows if this entity is chosen.</summary>
    ISelectionNode? PeekNode(EntityID entity);
}
