using vantrel.match.selection.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>The player chooses a colour.</summary>
public sealed class RuneCustomChoiceNode(RuneCustomChoiceRequired message, ISelectionNodeFactory factory) : CustomChoiceNode(message, factory);
