using System.Collections;
using vantrel.match.state;
using vrk.core.errors;

namespace vantrel.match.end;

/// <summary>Waits until the server has said how the game ended, and what came of it. It can fail.</summary>
public sealed class WaitForAllEndOfGameMessages : Command, IFailable
{
    /// <summary>In seconds.</summary>
    private const float timeout = 10;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        var wait = new While(() => (match.EndMsg is null || match.EndNotification is null) && match.ObservingMsg is null).InterruptAfter(timeout);
        yield return wait;

        if (wait.Status.Failed)
        {
            Log.Error("WaitForAllEndOfGameMessages timed out waiting for end-of-game messages.");
            Status = CoreErrors.UNEXPECTED_EXCEPTION;
        }
    }
}
