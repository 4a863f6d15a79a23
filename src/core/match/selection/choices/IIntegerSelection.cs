namespace vrk.core.match.selection.choices;

/// <summary>A choice of how many.</summary>
public interface IIntegerSelection : ISelectionNode
{
    int Min { get; }

    int Max { get; }
}
