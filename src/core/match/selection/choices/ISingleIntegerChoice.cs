namespace vrk.core.match.selection.choices;

/// <summary>A choice that is answered by a number: itself, or which of some options.</summary>
public interface ISingleIntegerChoice : ISelectionNode
{
    /// <summary>Null until it is chosen.</summary>
    int? SelectedNumber { get; }

    void Select(int number);

    /// <summary>The step that follows if this is chosen.</summary>
    ISelectionNode? PeekNode(int number);
}
