using vrk.core.zarnServer;

namespace vantrel.scenes;

/// <summary>A session in which the game hears only what it tells itself.</summary>
public sealed class TestSession : SessionProvider
{
    public override bool Initialized => true;

    public override void Write(object message)
    {
    }
}
