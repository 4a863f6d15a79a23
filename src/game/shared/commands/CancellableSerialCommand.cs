using System.Collections;
using vrk.core.errors;

namespace vantrel.commands;

/// <summary>
/// Runs operations one after another until one fails, and can be cancelled. The running operation is then asked to end, if
/// it knows how to, and given up otherwise. Nothing follows an operation that was given up.
/// </summary>
public class CancellableSerialCommand(IReadOnlyList<IEnumerator> commands) : Command, IFailable, ICancellable
{
    private IEnumerator? currentCommand;
    private bool cancelled;

    public virtual ErrorInfo Status { get; private set; }

    public virtual void RequestCancel()
    {
        if (Completed)
        {
            return;
        }

        cancelled = true;

        switch (currentCommand)
        {
            case ICancellable cancellable:
                cancellable.RequestCancel();
                break;
            case IInterruptable interruptable:
                interruptable.Interrupt();
                break;
            default:
                Status = CoreErrors.GENERIC_INTERRUPTION;
                break;
        }
    }

    protected override IEnumerator execute()
    {
        for (var i = 0; i < commands.Count && Status.Succeeded; i++)
        {
            cancelled = false;
            currentCommand = commands[i] is ICancellable or IInterruptable ? commands[i] : commands[i].WithInterrupt();

            foreach (var step in currentCommand)
            {
                yield return step;
            }

            Status = currentCommand is IFailable failable ? failable.Status
                : cancelled ? CoreErrors.GENERIC_INTERRUPTION
                : ErrorInfo.NONE;
        }
    }
}
