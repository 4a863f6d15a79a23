using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>
/// Runs an operation that can be interrupted. It is given up then, with all that it runs and waits for, and the status is
/// −2.
/// </summary>
public class InterruptableCommand(IEnumerator interruptable) : Command, IInterruptable, IFailable
{
    private readonly IEnumerator _interruptable = interruptable;

    public virtual bool Interrupted { get; private set; }

    public virtual ErrorInfo Status =>
        Interrupted ? CoreErrors.GENERIC_INTERRUPTION
        : Failure.Failed ? Failure
        : _interruptable is IFailable failable ? failable.Status
        : ErrorInfo.NONE;

    /// <summary>Does nothing once the command has completed.</summary>
    public virtual void Interrupt()
    {
        if (Interrupted || Completed)
        {
            return;
        }

        Interrupted = true;
        MarkCompleted();

        try
        {
            (_interruptable as IReceivesInterrupt)?.Interrupted();
        }
        finally
        {
            Dispose();
        }
    }

    public override string ToString() => _interruptable?.ToString() ?? base.ToString();

    protected override IEnumerator execute() => new WholeOperation(_interruptable);
}
