namespace vrk.core.match.selection.choices;

/// <summary>A choice that does nothing to some entities.</summary>
public interface IProtectedEntityChoice : ISelectionNode
{
    IReadOnlyList<EntityID> ProtectedEntityIDs { get; }
}
