using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>Runs an operation on the executor and interrupts it as soon as a condition holds, in its second frame at the earliest.</summary>
public class InterruptCommandOnAction(IEnumerator enumerator, Func<bool> shouldInterrupt) : Command, IFailable
{
    private InterruptableCommand? interruptable;

    public virtual ErrorInfo Status => interruptable?.Status ?? ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        interruptable = enumerator.WithInterrupt();

        try
        {
            CommandUtil.Execute(interruptable);

            while (!interruptable.Completed)
            {
                yield return null;

                if (shouldInterrupt())
                {
                    break;
                }
            }
        }
        finally
        {
            interruptable.Interrupt();
        }
    }
}
