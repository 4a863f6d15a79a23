namespace vrk.core.match.selection;

/// <summary>What the player may do with the open choice as a whole.</summary>
public interface ISelectionPermissions
{
    /// <summary>Whether they can go back, or say no.</summary>
    bool AllowCancel { get; }

    /// <summary>Whether what they have chosen is enough.</summary>
    bool AllowConfirm { get; }

    /// <summary>Whether they can go on without having chosen anything.</summary>
    bool AllowPass { get; }
}

/// <inheritdoc cref="ISelectionPermissions"/>
public sealed class SelectionButtonsModel : VersionedModel, ISelectionPermissions
{
    public bool AllowCancel { get; private set; }

    public bool AllowConfirm { get; private set; }

    public bool AllowPass { get; private set; }

    /// <summary>Nothing is allowed where nothing is asked.</summary>
    public void Reset() => Follow(null);

    public void Follow(ISelectionNode? node)
    {
        var now = (node?.MayCancel == true, node is { MayAdvance: true } && node != node.Root, node is { MayAdvance: true } && node == node.Root);

        if (now != (AllowCancel, AllowConfirm, AllowPass))
        {
            (AllowCancel, AllowConfirm, AllowPass) = now;
            markDirty();
        }
    }
}
