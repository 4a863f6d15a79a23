using vrk.core.zarnServer;

namespace vrk.core.gameTerms;

/// <summary>Gets the terms from the game server, once per session from the first request on.</summary>
public sealed class ZarnGameTermsSource : VersionedModel, IGameTermsSource
{
    private readonly SessionProvider session;
    private readonly Dictionary<string, MutableGameTermsForContext> map = new(StringComparer.OrdinalIgnoreCase);
    private bool requested;
    private bool loading;

    public ZarnGameTermsSource(SessionProvider session)
    {
        this.session = session;
        session.AddListener<SessionProvider.Disconnected>(clear);
        session.AddListener<SessionProvider.Connected>(requestIfNeeded);
        session.AddListener<GameTermsAsDict>(replaceAll);
    }

    public bool Initialized { get; private set; }

    public void Request()
    {
        requested = true;
        requestIfNeeded();
    }

    public GameTermsForContext GetGameTerms(string context) => getOrAdd(context).AsReadOnly;

    private void requestIfNeeded()
    {
        if (requested && !loading && !Initialized && session.Initialized)
        {
            loading = true;
            session.Write(new GetGameTerms());
        }
    }

    private void replaceAll(GameTermsAsDict message)
    {
        loading = false;
        Initialized = true;
        var toClear = new HashSet<MutableGameTermsForContext>(map.Values);

        foreach (var (context, terms) in message.Dict)
        {
            var known = getOrAdd(context);
            toClear.Remove(known);
            known.Set(terms);
        }

        foreach (var missing in toClear)
        {
            missing.Set(null);
        }

        markDirty();
    }

    /// <summary>The terms stay until the next ones arrive: views go on showing them.</summary>
    private void clear()
    {
        if (Initialized)
        {
            Initialized = false;
            markDirty();
        }

        loading = false;
    }

    private MutableGameTermsForContext getOrAdd(string context)
    {
        if (!map.TryGetValue(context, out var terms))
        {
            map.Add(context, terms = new MutableGameTermsForContext(context));
        }

        return terms;
    }
}
