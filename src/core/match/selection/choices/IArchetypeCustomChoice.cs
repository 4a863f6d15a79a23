using vrk.core.attributes;

namespace vrk.core.match.selection.choices;

/// <summary>A choice among cards that nobody has.</summary>
public interface IArchetypeCustomChoice : ISelectionNode
{
    EntityID? SourceEntity { get; }

    /// <summary>What each card is.</summary>
    IReadOnlyList<ReadOnlyAttributes>? Buttons { get; }
}
