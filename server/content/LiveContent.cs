using System.Runtime.CompilerServices;
using vantrel.server.conversations.liveContent;
using vantrel.server.sessions;
using vantrel.server.texts;

namespace vantrel.server.content;

/// <summary>The content that the server plays with, which can change while clients play.</summary>
internal sealed class LiveContent
{
    private readonly Lock turn = new();
    private readonly ConditionalWeakTable<Session, State> known = [];
    private readonly LocalServerSettings settings;
    private readonly Dictionary<string, int> revisions = ContentData.Kinds.ToDictionary(kind => kind, _ => 1);
    private State state;

    /// <exception cref="ContentFilesException">Something in the content files is wrong.</exception>
    public LiveContent(LocalServerSettings settings)
    {
        this.settings = settings;
        state = new State(settings is { ContentFolder: null, Definitions: 0 } ? ContentSet.Shipped : read(), PackedContent.VersionOf(settings.HostFolder));
    }

    public ContentSet Present => state.Content;

    private string folder => settings.ContentFolder ?? ContentFolder.Shipped;

    /// <summary>What the content files now say about something, such as the cards: see <see cref="ContentReader{T}"/>.</summary>
    public T Get<T>()
        where T : class => Present.Get<T>();

    /// <summary>How often each kind of content has changed, for a client that will hear of changes from now on.</summary>
    public DynamicVersions VersionsFor(Session session)
    {
        lock (turn)
        {
            known.AddOrUpdate(session, state);
            return new DynamicVersions(new Dictionary<string, int>(revisions));
        }
    }

    /// <summary>What has changed since the client last heard of it, and how often each kind has changed with that.</summary>
    /// <param name="language">That of the client's texts.</param>
    public (ContentData[] News, DynamicVersions Versions) NewsFor(Session session, string language)
    {
        lock (turn)
        {
            var news = known.TryGetValue(session, out var old) ? newsBetween(old, state, language) : [];
            return ([.. news.Select(change => change with { Revision = revisions[change.ContentType] })], VersionsFor(session));
        }
    }

    /// <summary>Reads the content files anew, packs those that are packed, and tells the clients what has changed for them.</summary>
    /// <exception cref="ContentFilesException">Something in them is wrong; then the content stays as it is.</exception>
    public void ReadAgain(IEnumerable<Session> sessions)
    {
        var content = read();

        if (settings is { Packer: { } packer, HostFolder: { } host })
        {
            PackedContent.Update(packer, folder, host);
        }

        var next = new State(content, PackedContent.VersionOf(settings.HostFolder));
        Session[] players;
        ContentNotify[] changed;

        lock (turn)
        {
            // Only now: whoever has asked for the versions before has to hear of these, and whoever asks later has them.
            players = [.. sessions.Where(session => session.Stage == Stage.SignedIn)];
            var news = players.Select(player => player.Language ?? Texts.English).Distinct().SelectMany(language => newsBetween(state, next, language));
            changed = [.. news.Select(change => change.ContentType).Distinct().Select(kind => new ContentNotify(kind, kind, ++revisions[kind]))];
            state = next;
        }

        if (changed.Length > 0)
        {
            foreach (var player in players)
            {
                player.Send(new ContentDataNotify("", changed));
            }
        }
    }

    /// <summary>
    /// Texts come first, since what follows is shown with them, then what clients have definitions of, and then all that they have to ask for again. To
    /// download something, they leave whatever they show.
    /// </summary>
    private static IEnumerable<ContentData> newsBetween(State old, State present, string language)
    {
        if (old.Content != present.Content)
        {
            var news = ContentReader.All.SelectMany(reader => reader.NewsBetween(old.Content, present.Content, language));

            foreach (var change in news.OrderBy(change => change is not LocalizationContentData))
            {
                yield return change;
            }

            if (old.Content.Differs(present.Content))
            {
                yield return new AnswersContentData();
            }
        }

        if (old.Packed != present.Packed)
        {
            yield return new BundleContentData();
        }
    }

    private ContentSet read() => ContentSet.Read(folder, settings.Definitions);

    /// <param name="Packed">See <see cref="PackedContent.VersionOf"/>.</param>
    private sealed record State(ContentSet Content, string Packed);
}
