using System.Collections;
using vantrel.context;

namespace vantrel.navigation;

/// <summary>Runs something that others can stop by the name of its context, such as a <see cref="TransitionRequester"/>.</summary>
/// <param name="contextName">Nothing else may run under that name.</param>
/// <param name="interruptableRoutine">What can be stopped.</param>
/// <param name="nextRoutineIfUninterrupted">What follows if it was not.</param>
public sealed class ContextInterruptableCommand(string contextName, IEnumerator interruptableRoutine, IEnumerator? nextRoutineIfUninterrupted = null) : Command
{
    private readonly InterruptableCommand innerInterruptable = interruptableRoutine.WithInterrupt();

    protected override IEnumerator execute()
    {
        ContextObjectUtil.CreateContextObject(contextName).Add(new InterruptableContext(innerInterruptable));

        try
        {
            foreach (var step in innerInterruptable)
            {
                yield return step;
            }
        }
        finally
        {
            ContextObjectUtil.CleanupContextObject(contextName, warnIfMissing: true);
        }

        if (!innerInterruptable.Interrupted && nextRoutineIfUninterrupted is not null)
        {
            yield return nextRoutineIfUninterrupted;
        }
    }
}
