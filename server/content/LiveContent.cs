using System.Runtime.CompilerServices;
using vantrel.server.conversations.liveContent;
using vantrel.server.sessions;
using vantrel.server.texts;

namespace vantrel.server.content;

/// <summary>The content that the server plays with, which can change while clients play.</summary>
internal sealed class LiveContent
{
    private readonly Lock turn = new();
    private readonly ConditionalWeakTable<Session, ContentSet> known = [];
    private readonly LocalServerSettings settings;
    private readonly Dictionary<string, int> revisions = ContentData.Kinds.ToDictionary(kind => kind, _ => 1);

    /// <exception cref="ContentFilesException">Something in the content files is wrong.</exception>
    public LiveContent(LocalServerSettings settings)
    {
        this.settings = settings;
        Present = settings is { ContentFolder: null, Definitions: 0 } ? ContentSet.Shipped : read();
    }

    public ContentSet Present { get; private set; }

    /// <summary>What the content files now say about something, such as the cards: see <see cref="ContentReader{T}"/>.</summary>
    public T Get<T>()
        where T : class => Present.Get<T>();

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
    /// <param name="language">That of the client's texts.</param>
    public (ContentData[] News, DynamicVersions Versions) NewsFor(Session session, string language)
    {
        lock (turn)
        {
            var news = known.TryGetValue(session, out var old) ? newsBetween(old, Present, language) : [];
            return ([.. news.Select(change => change with { Revision = revisions[change.ContentType] })], VersionsFor(session));
        }
    }

    /// <summary>Reads the content files anew and tells the clients what has changed for them.</summary>
    /// <exception cref="ContentFilesException">Something in them is wrong; then the content stays as it is.</exception>
    public void ReadAgain(IEnumerable<Session> sessions)
    {
        var next = read();
        Session[] players = [.. sessions.Where(session => session.Stage == Stage.SignedIn)];
        ContentNotify[] changed;

        lock (turn)
        {
            var news = players.Select(player => player.Language ?? Texts.English).Distinct().SelectMany(language => newsBetween(Present, next, language));
            changed = [.. news.Select(change => change.ContentType).Distinct().Select(kind => new ContentNotify(kind, kind, ++revisions[kind]))];
            Present = next;
        }

        if (changed.Length > 0)
        {
            foreach (var player in players)
            {
                player.Send(new ContentDataNotify("", changed));
            }
        }
    }

    /// <summary>Texts come first, since what follows is shown with them.</summary>
    private static IEnumerable<ContentData> newsBetween(ContentSet old, ContentSet present, string language) => old == present ? []
        : ContentReader.All.SelectMany(reader => reader.NewsBetween(old, present, language)).OrderBy(change => change is not LocalizationContentData);

    private ContentSet read() => ContentSet.Read(settings.ContentFolder ?? ContentFolder.Shipped, settings.Definitions);
}
