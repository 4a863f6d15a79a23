using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vrk.core.match.selection;

/// <summary>Makes the steps of a choice out of the server's message.</summary>
public interface ISelectionNodeFactory
{
    /// <summary>Where the answers go.</summary>
    ISessionWriter SessionWriter { get; }

    ISelectionRoot GetSelection(SelectionMessage message);

    /// <summary>The step for one target of an action, with those after it.</summary>
    TargetInfoNode GetSelection(
        TargetInformation info, bool mayCancel, ISelectionRoot root, ISelectionNode parent, IEnumerable<TargetInformation> subsequent);

    /// <summary>The choice among what can be done with one entity.</summary>
    IActionSelection GetSelection(IReadOnlyDictionary<SelectableAction, TargetInformation[]> actions, ISelectionRoot root, ISelectionNode parent);

    /// <summary>What one of several things is aimed at.</summary>
    MultipleTargetInformationNode GetSelection(MultipleTargetInformation info, EntityID source, ISelectionRoot root, ISelectionNode parent);
}
