/*
 * Runs one choice from its first step until an answer is written to the session. Advance and
 * Cancel move between linked nodes through moveTo, which sets Current and enters the node. Where
 * no node follows, or none lies before, send writes the message that the subclass builds. Entering
 * a node can itself call Advance or Cancel, so these calls may nest. Once IsOpen is false, both do
 * nothing.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <inheritdoc cref="ISelectionRoot"/>
public abstract class RootSelection : SelectionNode, ISelectionRoot
{
    private readonly SelectionMessage message;
    private readonly ISessionWriter sessionWriter;
    /// <summary>
    /// True only while enter runs on the way forward. Moves made in that time shift Start, so it
    /// ends at the step where the player's part begins.
    /// </summary>
    private bool isBeginning;

    protected RootSelection(SelectionMessage message, ISelectionNodeFactory factory)
        : base(root: null, parent: null)
    {
        this.message = message;
        sessionWriter = factory.SessionWriter;
        Current = this;
        Start = this;
    }

    public event Action<ISelectionNode>? OnChoiceEntered;

    public event Action? OnSelectionSent;

    public ISelectionNode Current { get; private set; }

    public ISelectionNode Start { get; private set; }

    public bool IsOpen { get; private set; } = true;

    public bool IsAnswered { get; private set; }

    public override bool MayCancel => true;

    public override LocalizableTextVariables? Prompt => message.Prompt;

    public override long OfferLength => message.OfferLength;

    public override long StartingTimestamp => message.StartingTimestamp;

    public sealed override void Enter(bool fromCancel)
    {
        clearState();
        Start = this;
        isBeginning = !fromCancel;
        enter(fromCancel);
        isBeginning = false;
    }

    public void Advance()
    {
        if (!IsOpen)
        {
            return;
        }

        if (!Current.MayAdvance)
        {
            throw new InvalidOperationException("Attempt to Advance while the current node was unsatisfied.");
        }

        if (Current.NodeToAdvanceTo is { } next)
        {
            moveTo(next, fromCancel: false);
        }
        else
        {
            send(cancelled: false);
        }
    }

    public void Cancel()
    {
        if (!IsOpen)
        {
            return;
        }

        if (!Current.MayCancel)
        {
            throw new InvalidOperationException("May not cancel!");
        }

        // With something chosen, the first Cancel only clears it and stays on the step; the next
        // finds nothing to clear and leaves.
        if (Current.Cancelled())
        {
            return;
        }

        if (Current.Parent is { } before)
        {
            moveTo(before, fromCancel: true);
        }
        else
        {
            send(cancelled: true);
        }
    }

    /// <summary>
    /// Ends the choice without an answer: nothing is written, and IsAnswered stays false.
    /// </summary>
    public void Close() => IsOpen = false;

    /// <summary>The step was entered, and nothing is chosen.</summary>
    protected virtual void enter(bool fromCancel)
    {
    }

    /// <param name="cancelled">Whether the player declines.</param>
    protected abstract object getResponseMessage(bool cancelled);

    /// <summary>What was chosen in the steps that lead to the current one, in their order.</summary>
    protected TargetResponse[] getResponses()
    {
        var responses = new List<TargetResponse>();

        // The last step answers first: some put back what they have taken from the one before.
        for (var node = Current; node.Parent is not null; node = node.Parent)
        {
            if (node is TargetInfoNode step && step.GetResponse() is { } response)
            {
                responses.Add(response);
            }
        }

        // With root, A, B and B current, the loop collects B, A, which becomes A, B here. With the
        // root current it collects nothing.
        responses.Reverse();
        return [.. responses];
    }

    private void moveTo(ISelectionNode node, bool fromCancel)
    {
        // Must come before Enter: a step that passes by itself calls back into the root, which
        // reads Current.
        Current = node;

        if (isBeginning)
        {
            Start = node;
        }

        node.Enter(fromCancel);

        // After a nested move the event was already raised for the same Current, so listeners can
        // hear of one step twice.
        if (IsOpen)
        {
            // The step may have gone on by itself.
            OnChoiceEntered?.Invoke(Current);
        }
    }

    private void send(bool cancelled)
    {
        // Comes before the flags change, so the choice stays open if building or writing the
        // message throws. Listeners run last and see it closed.
        sessionWriter.Write(getResponseMessage(cancelled));
        IsOpen = false;
        IsAnswered = true;
        OnSelectionSent?.Invoke();
    }
}
