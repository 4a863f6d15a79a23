using vrk.core.account;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>One step of an action or a choice. Those that the server has made pass by as soon as they are entered.</summary>
public abstract class TargetInfoNode : SelectionNode
{
    private readonly TargetInformation targetInfo;
    private readonly bool mayCancel;
    private readonly string kind;

    /// <param name="factory">Makes the steps that follow.</param>
    /// <param name="info">What the server says of the step.</param>
    /// <param name="mayCancel">Whether the player may go back from here.</param>
    /// <param name="root">The whole choice.</param>
    /// <param name="parent">The step before.</param>
    /// <param name="subsequent">The steps that follow.</param>
    /// <param name="kind">See <see cref="ISelectionNode.Kind"/>.</param>
    protected TargetInfoNode(
        ISelectionNodeFactory factory,
        TargetInformation info,
        bool mayCancel,
        ISelectionRoot root,
        ISelectionNode parent,
        IEnumerable<TargetInformation> subsequent,
        string? kind = null)
        : base(root, parent)
    {
        targetInfo = info;
        this.mayCancel = mayCancel;
        this.kind = kind ?? "";

        if (subsequent.Where(static step => step.Selected).ToArray() is [var next, .. var others])
        {
            children.Add(factory.GetSelection(next, mayCancel: true, root, this, others));
        }
    }

    /// <summary>Who makes the step.</summary>
    public AccountID? AccountID => targetInfo.AccountID;

    public override ISelectionNode? NodeToAdvanceTo => children.Count > 0 ? children[0] : null;

    public override bool MayCancel => mayCancel;

    public sealed override bool MayAdvance => !targetInfo.Selected || satisfied;

    public override LocalizableTextVariables? Prompt => targetInfo.TargetPrompt;

    /// <summary>Whether enough is chosen.</summary>
    protected abstract bool satisfied { get; }

    public sealed override void Enter(bool fromCancel)
    {
        clearState();
        enter();

        if (targetInfo.Selected)
        {
            return;
        }

        if (fromCancel)
        {
            Root.Cancel();
        }
        else
        {
            Root.Advance();
        }
    }

    /// <summary>Null where the server has made the step itself.</summary>
    public TargetResponse? GetResponse() => targetInfo.Selected ? getResponse() : null;

    /// <summary>The step was entered, and nothing is chosen.</summary>
    protected virtual void enter()
    {
    }

    protected abstract TargetResponse getResponse();

    protected sealed override string GetKind() => kind;
}
