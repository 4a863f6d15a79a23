using System.Collections;
using vantrel.match.state;
using vrk.core.errors;

namespace vantrel.match.end;

/// <summary>Waits until the server has said how the game ended, and what came of it. It can fail.</summary>
public sealed class WaitForAllEndOfGameMessages : Command, IFailable
{
    /// <summary>In seconds.</summary>
    private const double timeout = 10;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var (match, session) = (Finder.FindOrThrow<CurrentMatch>(), SessionProvider.Find());

        var waited = 0.0;

        while ((match.EndMsg is null || match.EndNotification is null) && match.ObservingMsg is null)
        {
            if (waited > timeout)
            {
                Log.Error("WaitForAllEndOfGameMessages timed out waiting for end-of-game messages.");
                Status = CoreErrors.UNEXPECTED_EXCEPTION;
                yield break;
            }

            yield return null;
            waited += session.ListeningDelta;
        }
    }
}
