using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>
/// Runs a command on the executor and interrupts it if it takes longer than a span of real time. Most such commands wait for the game server, so the
/// clock stands still while the line is down, and hardly moves while the machine does.
/// </summary>
public class InterruptingCow(InterruptableCommand toInterrupt, float interruptAfter) : Command, IFailable
{
    private readonly InterruptableCommand _toInterrupt = toInterrupt;
    private readonly float _interruptAfter = interruptAfter;

    public virtual ErrorInfo Status => _toInterrupt.Status;

    protected override IEnumerator execute()
    {
        var start = Time.Unscaled;

        try
        {
            CommandUtil.Execute(_toInterrupt);

            while (!_toInterrupt.Completed && (float)(Time.Unscaled - start) < _interruptAfter)
            {
                yield return null;
                start += Time.UnscaledDelta - SessionProvider.ListeningDelta;
            }
        }
        finally
        {
            _toInterrupt.Interrupt();
        }
    }
}
