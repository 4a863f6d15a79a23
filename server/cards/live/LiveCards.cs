using System.Runtime.CompilerServices;
using vantrel.server.conversations.liveContent;
using vantrel.server.sessions;

namespace vantrel.server.cards.live;

/// <summary>The cards that the server plays with, which can change while clients play.</summary>
internal sealed class LiveCards
{
    private readonly Lock turn = new();
    private readonly ConditionalWeakTable<Session, Edition> known = [];
    private readonly LocalServerSettings settings;
    private readonly Dictionary<string, int> revisions = ContentKinds.All.ToDictionary(kind => kind, _ => 1);

    /// <exception cref="CardFilesException">Something in the card files is wrong.</exception>
    public LiveCards(LocalServerSettings settings)
    {
        this.settings = settings;
        Present = read();
    }

    public Edition Present { get; private set; }

    /// <summary>How often each kind of content has changed, for a client that will hear of changes from now on.</summary>
    public DynamicVersions VersionsFor(Session session)
    {
        lock (turn)
        {
            known.AddOrUpdate(session, Present);
            return new DynamicVersions(new Dictionary<string, int>(revisions));
        }
    }

    /// <summary>What has changed since the client last heard of it, and how often each kind has changed with that.</summary>
    public (ContentData[] News, DynamicVersions Versions) NewsFor(Session session)
    {
        lock (turn)
        {
            var news = known.TryGetValue(session, out var old) ? Changes.Between(old, Present, revisions) : [];
            return (news, VersionsFor(session));
        }
    }

    /// <summary>Reads the card files anew and tells the clients if anything in them is new.</summary>
    /// <exception cref="CardFilesException">Something in them is wrong; then the cards stay as they are.</exception>
    public void ReadAgain(IEnumerable<Session> sessions)
    {
        var next = read();
        ContentNotify[] changed;

        lock (turn)
        {
            var news = Changes.Between(Present, next, revisions);
            changed = [.. news.Select(change => new ContentNotify(change.ContentType, change.ContentType, ++revisions[change.ContentType]))];
            Present = next;
        }

        if (changed.Length > 0)
        {
            foreach (var session in sessions.Where(session => session.Stage == Stage.SignedIn))
            {
                session.Send(new ContentDataNotify("", changed));
            }
        }
    }

    private Edition read() => new(settings.CardsFolder is { } folder ? CardSet.In(folder) : CardSet.Shipped, settings.Definitions);
}
