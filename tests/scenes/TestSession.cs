namespace vantrel.scenes;

/// <summary>A session in which the game hears only what it tells itself, unless it is told to look for a server.</summary>
public sealed class TestSession : SessionProvider
{
    public bool IsAlone { get; set; } = true;

    public override bool Initialized => IsAlone || base.Initialized;

    public override void Write(object message)
    {
        if (!IsAlone)
        {
            base.Write(message);
        }
    }
}
