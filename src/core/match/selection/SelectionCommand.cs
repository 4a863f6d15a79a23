using System.Collections;

namespace vrk.core.match.selection;

/// <summary>What there is to see or hear while the player is at one step of a choice. It ends when the next one has begun.</summary>
/// <param name="change">From where the player came there.</param>
public abstract class SelectionCommand(SelectionCommand.Change change) : Command
{
    private readonly Selection selection = Selection.Get();

    /// <summary>Whether the player has gone on, or back.</summary>
    public bool Finished { get; private set; }

    /// <summary>Whether the player has gone back.</summary>
    public bool Cancelled { get; private set; }

    /// <summary>Whether nothing moves any more, so that the next one may begin.</summary>
    public bool InIdle { get; private set; }

    public ISelectionNode? Node => selection.CurrentChoice;

    protected sealed override IEnumerator execute()
    {
        if (change.Previous is { } previous)
        {
            (previous.Finished, previous.Cancelled) = (true, change.IsBack);
            yield return change.IsBack ? previous.exitFromCancel() : previous.exitFromAdvance();
        }

        yield return change.IsBack ? enterFromCancel() : enterFromAdvance();
        InIdle = true;
        yield return idle();
    }

    /// <summary>Runs until <see cref="Finished"/>.</summary>
    protected virtual IEnumerator? idle() => null;

    protected virtual IEnumerator? enterFromAdvance() => null;

    protected virtual IEnumerator? exitFromAdvance() => null;

    protected virtual IEnumerator? enterFromCancel() => enterFromAdvance();

    protected virtual IEnumerator? exitFromCancel() => exitFromAdvance();

    /// <param name="Previous">Null for the first one.</param>
    /// <param name="IsBack">Whether the player hasn't gone on from there, but back, or to something else.</param>
    public sealed record Change(SelectionCommand? Previous, bool IsBack);
}

/// <summary>Shows nothing.</summary>
public sealed class NullSelectionCommand(SelectionCommand.Change change) : SelectionCommand(change);
