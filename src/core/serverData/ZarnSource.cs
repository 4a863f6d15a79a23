namespace vrk.core.serverData;

/// <summary>Gets the data of a provider from the game server.</summary>
public abstract class ZarnSource(SessionProvider sessionProvider) : VersionedModel
{
    protected readonly SessionProvider sessionProvider = sessionProvider;

    /// <summary>Begins to listen for the server's messages, and asks for what the source needs.</summary>
    public abstract void Initialize();
}

/// <summary>A source whose data begins with the answer to one question. It follows the server from its construction on.</summary>
/// <inheritdoc/>
public abstract class ZarnSource<TAnswer> : ZarnSource, IAsyncData
    where TAnswer : VRKEvent
{
    private readonly ServerFeed feed;

    /// <param name="sessionProvider">The way to the server.</param>
    /// <param name="hearsOfChanges">See <see cref="ServerFeed.HearsOfChanges"/>.</param>
    protected ZarnSource(SessionProvider sessionProvider, bool hearsOfChanges = false)
        : base(sessionProvider)
    {
        feed = new ServerFeed(ask, end) { HearsOfChanges = hearsOfChanges };
        sessionProvider.AddListener<TAnswer>(answered);
        feed.Connect(sessionProvider);
    }

    public bool Initialized => feed.Initialized;

    public void Request() => feed.Request();

    public sealed override void Initialize() => Request();

    /// <summary>Sends the question.</summary>
    protected abstract void ask();

    protected abstract void take(TAnswer answer);

    /// <summary>The session has ended, and with it what the server has told.</summary>
    protected abstract void forget();

    private void answered(TAnswer answer)
    {
        take(answer);
        feed.Finish();
        markDirty();
    }

    private void end()
    {
        forget();
        markDirty();
    }
}
