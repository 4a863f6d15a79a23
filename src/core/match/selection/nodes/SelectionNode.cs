namespace vrk.core.match.selection.nodes;

/// <inheritdoc cref="ISelectionNode"/>
public abstract class SelectionNode : ISelectionNode
{
    /// <summary>For lists of entities that hold none.</summary>
    protected static readonly IReadOnlyList<EntityID> none = [];

    /// <param name="root">Null for one that is the root.</param>
    /// <param name="parent">The step before.</param>
    protected SelectionNode(ISelectionRoot? root, ISelectionNode? parent)
    {
        Root = root ?? (ISelectionRoot)this;
        Parent = parent;
    }

    public ISelectionRoot Root { get; }

    public ISelectionNode? Parent { get; }

    public IReadOnlyList<ISelectionNode> Children => children;

    public abstract bool MayAdvance { get; }

    public abstract bool MayCancel { get; }

    public abstract ISelectionNode? NodeToAdvanceTo { get; }

    public string Kind => GetKind();

    public abstract LocalizableTextVariables? Prompt { get; }

    public virtual long OfferLength => Parent!.OfferLength;

    public virtual long StartingTimestamp => 0;

    protected List<ISelectionNode> children { get; } = [];

    /// <summary>Whether going back takes back a choice, rather than leave the step.</summary>
    protected abstract bool hasClearableState { get; }

    public abstract void Enter(bool fromCancel);

    public bool Cancelled()
    {
        var had = hasClearableState;
        clearState();
        return had;
    }

    /// <summary>Forgets what is chosen.</summary>
    protected abstract void clearState();

    protected virtual string GetKind() => "";
}
