using System.Net.Sockets;
using System.Security.Authentication;
using vrk.core.errors;

namespace vrk.core.zarnServer.socket;

/// <summary>
/// Opens a connection although the network may be away for a while. A try that hangs does not hold up the next one: what
/// is lost on the way is repeated at ever longer intervals, so a fresh try gets through long before an old one.
/// </summary>
internal sealed class Redial(Dialer dialer, TimeProvider time)
{
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(200);
    private static readonly TimeSpan headStart = TimeSpan.FromMilliseconds(500);

    /// <summary>The server has to answer twice until a line is open: to the connection itself, and to its encryption.</summary>
    private static readonly TimeSpan longestTry = 2 * Heartbeat.FirstPatience;

    public int Attempts { get; private set; }

    public async Task<ServerLine> Open(CancellationToken cancel)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        var first = new TaskCompletionSource<ServerLine>(TaskCreationOptions.RunContinuationsAsynchronously);
        await using var cancelled = end.Token.Register(() => first.TrySetCanceled(end.Token));

        while (!first.Task.IsCompleted)
        {
            Attempts++;
            var latest = tryOnce(first, end.Token);
            await Task.WhenAny(first.Task, latest, Task.Delay(headStart, time, end.Token));
            await Task.WhenAny(first.Task, Task.Delay(pause, time, end.Token));
        }

        await end.CancelAsync();
        return await first.Task;
    }

    private async Task tryOnce(TaskCompletionSource<ServerLine> first, CancellationToken end)
    {
        using var limit = new CancellationTokenSource(longestTry, time);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(limit.Token, end);

        try
        {
            var line = await dialer.Open(either.Token);

            if (!first.TrySetResult(line))
            {
                line.Dispose();
            }
        }
        catch (Exception away) when (away is SocketException or IOException or AuthenticationException or OperationCanceledException)
        {
        }
        catch (Exception failure)
        {
            ExceptionUtil.LogNetworkException(failure, networkFailureAsWarning: true);
        }
    }
}
