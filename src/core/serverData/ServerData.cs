using vrk.core.data;

namespace vrk.core.serverData;

/// <summary>
/// The base of services whose data the game server feeds: an answer to one question, and what changes it afterwards. Such a
/// service stands in the scene of the services and needs no more; with <see cref="LoadedAtSignInAttribute"/> the player's
/// sign-in waits for its data.
/// </summary>
public abstract class ServerData<TAnswer> : DataProvider, IAsyncData
    where TAnswer : VRKEvent
{
    private readonly ServerFeed feed;

    /// <param name="hearsOfChanges">See <see cref="ServerFeed.HearsOfChanges"/>.</param>
    /// <param name="feature">See <see cref="ServerFeed.Feature"/>.</param>
    protected ServerData(bool hearsOfChanges = false, string? feature = null) =>
        feed = new ServerFeed(ask, end) { HearsOfChanges = hearsOfChanges, Feature = feature };

    public sealed override bool Initialized
    {
        get => feed.Initialized;
        protected set => throw new NotSupportedException();
    }

    /// <summary>The way to the server. Known once this service has started.</summary>
    protected SessionProvider session { get; private set; } = null!;

    /// <summary>Asks for the data, unless it is there. Once asked for, it comes by itself in every session.</summary>
    public virtual void Request() => feed.Request();

    /// <summary>Overridden to listen for what changes the data later. Such listeners end with this service.</summary>
    protected override void OnStarted()
    {
        session = Finder.FindOrThrow<SessionProvider>();
        session.AddListener<TAnswer>(answered);
        feed.Connect(session);
    }

    protected override void OnDestroyed() => feed.Disconnect();

    /// <summary>Sends the question.</summary>
    protected abstract void ask();

    protected abstract void take(TAnswer answer);

    /// <summary>The session has ended, and with it what the server has told.</summary>
    protected virtual void forget()
    {
    }

    /// <summary>What the server has told may have changed: it is asked anew. Until it answers this counts as not initialized.</summary>
    protected void reload()
    {
        feed.Clear();
        markDirty();
        feed.Request();
    }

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
