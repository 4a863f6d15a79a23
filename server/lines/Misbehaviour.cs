namespace vantrel.server.lines;

/// <summary>
/// What goes wrong on purpose on the way to one client, so that people and tests see how the client takes it. It can change
/// at any time, from any thread, and stays with a session when the client reconnects.
/// </summary>
public sealed class Misbehaviour
{
    private readonly Lock turn = new();
    private TimeSpan delay;
    private bool silent;
    private bool deaf;
    private bool repeats;
    private string? refusal;
    private byte[]? rubbish;
    private (int Bytes, bool Cleanly)? end;

    /// <summary>Every frame leaves this much late, as over a slow line.</summary>
    public TimeSpan Delay { get => delay; set => change(ref delay, value); }

    /// <summary>Nothing leaves. It all follows when the silence ends.</summary>
    public bool Silent { get => silent; set => change(ref silent, value); }

    /// <summary>What the client wants is forgotten at once, though it has arrived.</summary>
    public bool Deaf { get => deaf; set => change(ref deaf, value); }

    /// <summary>Every frame leaves twice.</summary>
    public bool Repeats { get => repeats; set => change(ref repeats, value); }

    /// <summary>Requests that can fail do so, for this reason: a text or its key.</summary>
    public string? Refusal { get => refusal; set => change(ref refusal, value); }

    internal event Action? Changed;

    /// <summary>Sends these bytes as they are, between two frames; at once if there is a connection.</summary>
    public void SendRubbish(params byte[] bytes) => change(ref rubbish, bytes);

    /// <summary>
    /// Ends the connection after so many more bytes, wherever in a frame that is: cleanly, which ends the client's session,
    /// or by a reset, as when a line breaks.
    /// </summary>
    public void EndAfter(int bytes, bool cleanly = false)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(bytes);
        change(ref end, (bytes, cleanly));
    }

    /// <summary>All is well again.</summary>
    public void Stop() => take(new Misbehaviour());

    internal Misbehaviour Copy()
    {
        var copy = new Misbehaviour();
        copy.take(this);
        return copy;
    }

    internal byte[]? TakeRubbish()
    {
        lock (turn)
        {
            var taken = rubbish;
            rubbish = null;
            return taken;
        }
    }

    /// <summary>Counts bytes that are about to leave. Says how many of them still may, if the connection ends among them.</summary>
    internal (int Bytes, bool Cleanly)? Leave(int count)
    {
        lock (turn)
        {
            if (end is not { } due)
            {
                return null;
            }

            end = due.Bytes < count ? null : (due.Bytes - count, due.Cleanly);
            return end is null ? due : null;
        }
    }

    private void take(Misbehaviour other)
    {
        lock (turn)
        {
            (delay, silent, deaf, repeats, refusal, rubbish, end) =
                (other.delay, other.silent, other.deaf, other.repeats, other.refusal, other.rubbish, other.end);
        }

        Changed?.Invoke();
    }

    private void change<T>(ref T field, T value)
    {
        lock (turn)
        {
            field = value;
        }

        Changed?.Invoke();
    }
}
