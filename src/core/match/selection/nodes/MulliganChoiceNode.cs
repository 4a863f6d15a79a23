/*
 * Stores a yes or no about the first hand and sends it as the whole answer, since no node follows.
 * MakeMulliganChoice may be called again to change the decision before it is sent.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player keeps their first hand or takes another one.</summary>
public sealed class MulliganChoiceNode(MulliganChoiceRequired message, ISelectionNodeFactory factory) : RootSelection(message, factory), IMulliganChoice
{
    public int MulliganRound => message.MulliganRound;

    public int MaxMulligans => message.MaxMulligans;

    public int CardsDrawn => message.CardsDrawn;

    /// <summary>
    /// Null means undecided, which is different from false: only a decision, whichever it is,
    /// allows advancing or cancelling.
    /// </summary>
    public bool? MulliganChoice { get; private set; }

    public override bool MayAdvance => MulliganChoice is not null;

    public override bool MayCancel => MulliganChoice is not null;

    public override ISelectionNode? NodeToAdvanceTo => null;

    protected override bool hasClearableState => MulliganChoice is not null;

    public void MakeMulliganChoice(bool mulligan) => MulliganChoice = mulligan;

    protected override void clearState() => MulliganChoice = null;

    /// <summary>
    /// The message has no undecided state, so null is sent as false, the same as keeping the hand.
    /// </summary>
    protected override object getResponseMessage(bool cancelled) => Outgoing.GameMulliganChoice(message, MulliganChoice == true);
}
