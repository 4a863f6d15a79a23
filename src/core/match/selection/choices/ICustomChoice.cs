/*
 * Exposes the buttons of a choice and the entity behind it, if any.
 */
namespace vrk.core.match.selection.choices;

/// <summary>A choice among buttons.</summary>
public interface ICustomChoice : ISelectionNode
{
    IReadOnlyList<LocalizableTextVariables> Choices { get; }

    EntityID? SourceEntity { get; }
}
