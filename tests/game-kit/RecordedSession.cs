namespace vantrel.testing;

/// <summary>A real session that remembers what the game has sent.</summary>
public sealed class RecordedSession : SessionProvider
{
    public List<object> Written { get; } = [];

    /// <summary>Whether the game takes the line for broken.</summary>
    public bool IsLineBroken { get; set; }

    public override bool Reconnecting => IsLineBroken || base.Reconnecting;

    public override void Write(object message)
    {
        base.Write(message);
        Written.Add(message);
    }
}
