/*
 * Steps the operation by hand, since C# allows no yield inside a try with a catch: step() catches,
 * execute() yields.
 */
using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>Turns an exception of the operation into a failed status, and otherwise reports the operation's own.</summary>
public class ExceptionHandledCommand(IEnumerator command) : Command, IFailable
{
    private ErrorInfo status;

    public ErrorInfo Status => status;

    protected override IEnumerator execute()
    {
        // Disposes the operation also when this iterator is disposed before the end.
        using var open = command as IDisposable;

        while (step())
        {
            yield return command.Current;
        }
    }

    private bool step()
    {
        try
        {
            if (command.MoveNext())
            {
                return true;
            }

            // Set only once the operation has ended; until then Status is the default.
            status = command is IFailable failable ? failable.Status : ErrorInfo.NONE;
        }
        catch (Exception failure)
        {
            status = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
        }

        return false;
    }
}
