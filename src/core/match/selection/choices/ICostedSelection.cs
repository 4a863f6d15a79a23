using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.choices;

/// <summary>A choice in which every entity costs something.</summary>
public interface ICostedSelection : ISelectionNode
{
    CostedSelectionContext CostedSelectionContext { get; }

    bool ChooseDuplicateTargets { get; }

    /// <summary>Of all that is chosen.</summary>
    int CurrentCost { get; }

    /// <summary>The last that was chosen.</summary>
    EntityID? SelectedEntity { get; }

    Flavor Flavor { get; }
}
