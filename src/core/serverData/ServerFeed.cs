namespace vrk.core.serverData;

/// <summary>
/// When data of the game server is asked for and when it counts: it is asked for once somebody wants it and there is a session,
/// ends with the session, and is asked for again by itself in the next one, and whenever it may be out of date. Providers derive
/// from <see cref="ServerData{TAnswer}"/>, sources from <see cref="ZarnSource{TAnswer}"/>; this is for those that are neither.
/// </summary>
/// <param name="ask">Asks the server. It calls <see cref="Finish"/> with the answer, now or later.</param>
/// <param name="forget">The session has ended.</param>
public sealed class ServerFeed(Action ask, Action? forget = null)
{
    private SessionProvider? session;
    private bool requested;
    private bool loading;

    /// <summary>Whether the server tells each change by itself, as it does with what players own: then nothing is ever out of date.</summary>
    public bool HearsOfChanges { get; init; }

    /// <summary>The feature without which there is nothing to ask for, in lower case; none for what is always there.</summary>
    public string? Feature { get; init; }

    /// <summary>Whether the server has answered in this session.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Whether what it has got is out of date, and the new answer still on its way.</summary>
    internal bool IsRenewing { get; private set; }

    public void Connect(SessionProvider newSession)
    {
        session = newSession;
        session.AddListener<SessionProvider.Connected>(askIfNeeded);
        session.AddListener<SessionProvider.Disconnected>(end);
        session.AddListener<AnswersOutdated>(askAgain);
        askIfNeeded();
    }

    public void Disconnect()
    {
        if (session.Exists())
        {
            session.RemoveListener<SessionProvider.Connected>(askIfNeeded);
            session.RemoveListener<SessionProvider.Disconnected>(end);
            session.RemoveListener<AnswersOutdated>(askAgain);
        }
    }

    public void Request()
    {
        requested = true;
        askIfNeeded();
    }

    public void Finish()
    {
        Initialized = true;
        loading = IsRenewing = false;
    }

    /// <summary>The answer didn't come or can't be used: the next request asks again.</summary>
    public void Fail() => loading = IsRenewing = false;

    /// <summary>What the server has told counts no more: the next request asks again.</summary>
    public void Clear() => Initialized = loading = false;

    private void askIfNeeded()
    {
        if (requested && !loading && !Initialized && session.Exists() && session.Initialized)
        {
            loading = true;
            ask();
        }
    }

    /// <summary>What is known counts until the new answer is there: screens go on showing it.</summary>
    private void askAgain(AnswersOutdated news)
    {
        if ((Initialized || loading) && (news.Feature is { } feature ? feature == Feature : !HearsOfChanges))
        {
            IsRenewing = true;
            news.Add(this);
            ask();
        }
    }

    private void end()
    {
        Initialized = loading = IsRenewing = false;
        forget?.Invoke();
    }
}
