using vrk.core.zarnServer;

namespace vantrel.testing;

/// <summary>A real session that remembers what the game has sent.</summary>
public sealed class RecordedSession : SessionProvider
{
    public List<object> Written { get; } = [];

    public override void Write(object message)
    {
        base.Write(message);
        Written.Add(message);
    }
}
