namespace vrk.core.match.selection;

/// <summary>
/// One step of a choice. What kind of choice it is, the interfaces in <c>choices</c> tell; they also make it. Then the
/// <see cref="Root"/> goes on to the next step or back.
/// </summary>
public interface ISelectionNode
{
    ISelectionRoot Root { get; }

    /// <summary>The step before; null for the first.</summary>
    ISelectionNode? Parent { get; }

    IReadOnlyList<ISelectionNode> Children { get; }

    /// <summary>Whether enough is chosen to go on.</summary>
    bool MayAdvance { get; }

    /// <summary>Whether the player may take back what they have chosen, or go back.</summary>
    bool MayCancel { get; }

    /// <summary>The next step; null where the answer is complete.</summary>
    ISelectionNode? NodeToAdvanceTo { get; }

    /// <summary>A name for what is chosen; empty where nobody needs one.</summary>
    string Kind { get; }

    LocalizableTextVariables? Prompt { get; }

    /// <summary>How much time there is for the whole choice, in milliseconds.</summary>
    long OfferLength { get; }

    /// <summary>When the choice began, by the server's clock; 0 for all steps but the first.</summary>
    long StartingTimestamp { get; }

    /// <summary>The step is the current one now. It begins with nothing chosen, and may go on or back by itself.</summary>
    /// <param name="fromCancel">Whether the player has come back to it.</param>
    void Enter(bool fromCancel);

    /// <summary>Takes back what is chosen.</summary>
    /// <returns>Whether anything was.</returns>
    bool Cancelled();
}
