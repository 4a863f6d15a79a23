using System.Collections;
using vantrel.match.state;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.services;

namespace vantrel.match.end;

/// <summary>Waits until the server has said how the game ended, and what came of it. It can fail.</summary>
public sealed class WaitForAllEndOfGameMessages : Command, IFailable
{
    /// <summary>In seconds.</summary>
    private const double timeout = 10;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();

        for (var deadline = Time.Unscaled + timeout; !(match.EndMsg is not null && match.EndNotification is not null) && match.ObservingMsg is null;)
        {
            if (Time.Unscaled > deadline)
            {
                Log.Error("WaitForAllEndOfGameMessages timed out waiting for end-of-game messages.");
                Status = CoreErrors.UNEXPECTED_EXCEPTION;
                yield break;
            }

            yield return null;
        }
    }
}
