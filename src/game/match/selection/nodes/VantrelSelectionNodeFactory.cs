/*
 * Ties each kind of question that the server can ask to the node that handles it, on top of what
 * the base factory knows. The constructor registers roots, which are built from a message alone,
 * and steps, which also get their root, their parent and the targets still to come. Each
 * registered node is handed this same factory. The node for multiple targets is swapped by an
 * override instead.
 */
using vantrel.match.selection.messages;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>Knows the choices that only this game has as well.</summary>
public sealed class VantrelSelectionNodeFactory : SelectionNodeFactory
{
    public VantrelSelectionNodeFactory()
    {
        AddRoot<RuneCustomChoiceRequired>(message => new RuneCustomChoiceNode(message, this));
        AddRoot<VantrelSideboardSelectionRequired>(message => new VantrelSideboardSelectionNode(message, this));
        // The type argument is what ties a question to its node, so a new kind of step needs an
        // entry of its own here.
        AddStep<RuneCustomChoiceTargetInformation>((info, mayCancel, root, parent, others) =>
            new RuneCustomChoiceTargetInfoNode(this, info, mayCancel, root, parent, others));
        AddStep<TopBottomCustomChoiceTargetInformation>((info, mayCancel, root, parent, others) =>
            new TopBottomCustomChoiceTargetInfoNode(this, info, mayCancel, root, parent, others));
        AddStep<TerminalEntityListTargetInformation>((info, mayCancel, root, parent, others) =>
            new TerminalEntityListTargetNode(this, info, mayCancel, root, parent, others));
        AddStep<YesNoCustomChoiceTargetInformation>((info, mayCancel, root, parent, others) =>
            new YesNoCustomChoiceTargetInfoNode(this, info, mayCancel, root, parent, others));
        AddStep<CostedMultiEntityListTargetInformation>((info, mayCancel, root, parent, others) =>
            new CostedMultiEntityListTargetNode(this, info, mayCancel, root, parent, others));
        AddStep<OptionalReselectTargetInformation>((info, mayCancel, root, parent, others) =>
            new OptionalReselectTargetNode(this, info, mayCancel, root, parent, others));
    }

    /// <summary>
    /// Replaces the base class's node with one that reports each pick at once. It takes no factory,
    /// unlike the nodes registered above.
    /// </summary>
    public override MultipleTargetInformationNode GetSelection(
        MultipleTargetInformation info, EntityID source, ISelectionRoot root, ISelectionNode parent) =>
        new VantrelMultipleTargetInfoNode(info, source, root, parent);
}
