/*
 * Adds one rule to a step in which entities are picked from a list: the steps that come after it
 * are reached only if something was picked.
 */
using vantrel.match.selection.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>The player chooses entities. If they choose none, the answer is complete.</summary>
public sealed class TerminalEntityListTargetNode(
    ISelectionNodeFactory factory,
    TerminalEntityListTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : EntityListTargetNode(factory, info, mayCancel, root, parent, subsequent)
{
    /// <summary>
    /// At a count of 0 this is null whatever subsequent holds; from 1 upwards the base class
    /// decides.
    /// </summary>
    public override ISelectionNode? NodeToAdvanceTo => PreviousSelections.Count > 0 ? base.NodeToAdvanceTo : null;
}
