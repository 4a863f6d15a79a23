namespace vrk.core.match.selection;

/// <summary>A whole choice that the server offers, and its first step. It knows the current one, and sends the answer.</summary>
public interface ISelectionRoot : ISelectionNode
{
    /// <summary>A step was entered.</summary>
    event Action<ISelectionNode>? OnChoiceEntered;

    /// <summary>The answer is on its way.</summary>
    event Action? OnSelectionSent;

    ISelectionNode Current { get; }

    /// <summary>Where the player began. Whoever goes on back from here declines the whole choice.</summary>
    ISelectionNode Start { get; }

    /// <summary>Whether the choice can still be answered.</summary>
    bool IsOpen { get; }

    /// <summary>Whether the player has answered, be it by declining.</summary>
    bool IsAnswered { get; }

    /// <summary>Goes on to the next step, or sends the answer after the last one.</summary>
    /// <exception cref="InvalidOperationException">Too little is chosen for that.</exception>
    void Advance();

    /// <summary>Takes back what is chosen in the current step; if that is nothing, goes back; on the first step, declines.</summary>
    /// <exception cref="InvalidOperationException">That isn't allowed here.</exception>
    void Cancel();

    /// <summary>The server wants no answer any more. From now on <see cref="Advance"/> and <see cref="Cancel"/> do nothing.</summary>
    void Close();
}
