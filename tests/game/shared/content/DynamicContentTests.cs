/*
 * Checks how announced changes to cards and texts are fetched and applied while the game runs. An
 * announcement makes DynamicContentProvider ask the session for data, the data messages follow,
 * ContentCompleted closes the fetch, and ApplyPending puts the result in place. The constructor
 * brings the archetypes to a loaded state with a fake session, whose Written list then shows what
 * the provider asks for. Tests play the server by calling Receive and run frames to let the work
 * proceed.
 */
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.content.messages;
using vrk.core.archetypes;
using vrk.core.sqlite;
using vrk.core.sqlite.archetypes;
using vrk.core.sqlite.localization;

namespace vantrel.tests.content;

public sealed class DynamicContentTests : IDisposable
{
    /// <summary>
    /// Unknown to the archetypes at the start; the first update that is applied adds it.
    /// </summary>
    private const string card = "9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d01";

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly DynamicContentProvider content;
    private readonly Archetypes archetypes;

    public DynamicContentTests()
    {
        game.AddService<CommandExecutor>();
        game.AddService<EventDispatcher>();
        session = game.AddService<FakeSession>();
        content = game.AddService<DynamicContentProvider>();
        archetypes = game.AddService<Archetypes>();
        game.RunFrame();
        var db = new ArchetypeDB(new VantrelArchetypesTable(), new VantrelArchetypes());
        // One step is enough, as this set-up ends without yielding.
        new InitializeArchetypeSQL(db).MoveNext();
        archetypes.SetSource(new ZarnSqlCacheArchetypesSource(session, new VantrelArchetypes(), db));
        session.Connect();
        archetypes.Request();
        // Tells the source that its cache matches the server's, so that it gets initialized
        // without any definitions being sent.
        session.Receive(new vrk.core.archetypes.messages.AllArchetypesChecksumMatch());
        game.WaitForThreads(() => archetypes.Initialized);
        // The archetypes are loaded by now, and the tests below work without this database.
        db.Dispose();
        // Drops the requests made during set-up, so that the tests count only those for content.
        session.Written.Clear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Announcement_IsFetchedOnlyIfSomethingIsNew()
    {
        // Before DynamicVersions has told which revisions the game has, an announcement leads to
        // no request.
        announce(("cards", 2));
        Assert.Empty(session.Written);
        session.Receive("""{"name":"DynamicVersions","value":{"versionData":{"cards":1,"texts":4}}}""");
        announce(("cards", 1), ("texts", 4));
        Assert.False(content.HasPendingUpdates);
        // Cards are unchanged at 1, texts go from 4 to 5 and sounds were not known before. One
        // request covers the whole announcement.
        announce(("cards", 1), ("texts", 5), ("sounds", 1));
        Assert.Equal("""{"name":"GetContentData","value":{"locale":"en_US"}}""", JSON.ToJSON(Assert.Single(session.Written)));
    }

    [Fact]
    public void TwoAnnouncements_AreFetchedOneAfterTheOther_AndAppliedInTheirOrder()
    {
        session.Receive(new DynamicVersions());
        announce(("cards", 2));
        announce(("cards", 3));
        // The second announcement waits while the first fetch is still open.
        Assert.Single(session.Written);

        receiveHealth(3);
        session.Receive(new ContentCompleted());
        // The next request goes out only after the first fetch is complete and a frame has run.
        game.RunFrame();
        Assert.Equal(2, session.Written.Count);

        var applying = CommandUtil.Execute(content.ApplyPending());
        game.RunFrames(3);
        // The first fetch is applied at once, but ApplyPending keeps running, since the second one
        // is still on its way.
        Assert.Equal((3, false), (healthOfCard(), applying.IsEnded));
        session.Receive(new ContentData());
        receiveHealth(4);
        session.Receive(new ContentCompleted());
        game.RunFrames(3);
        Assert.Equal((4, true), (healthOfCard(), applying.IsEnded));
    }

    [Fact]
    public void FetchWhoseAnswerNobodyHears_HoldsNoScreenUp_AndComesLater()
    {
        session.Receive(new DynamicVersions());
        announce(("cards", 2));
        var applying = CommandUtil.Execute(content.ApplyPending());
        game.RunFrames(2);
        Assert.False(applying.IsEnded);
        // With the queue suspended no answer can be heard, so waiting on would block whoever waits
        // for ApplyPending. It ends without having applied the update.
        session.SuspendQueue();
        game.RunFrames(3);
        Assert.True(applying.IsEnded);

        session.ResumeQueue();
        receiveHealth(3);
        session.Receive(new ContentCompleted());
        game.RunFrame();
        // The late answer was kept as pending, and a second ApplyPending brings it in.
        CommandUtil.Execute(content.ApplyPending());
        game.RunFrames(3);
        Assert.Equal((3, false), (healthOfCard(), content.HasPendingUpdates));
    }

    [Fact]
    public void AnAttributeWithoutAValue_IsTakenFromTheCard()
    {
        session.Receive(new DynamicVersions());

        // The second round sends null for the health that the first set to 3: the value has to go,
        // not stay at 3.
        foreach (var (value, health) in ((string, int?)[])[("3", 3), ("null", null)])
        {
            announce(("cards", 2));
            session.Receive(
                $$$"""{"name":"ArchetypeContentData","value":{"updated":[{"archetypeID":"{{{card}}}","attributes":[{"name":400020,"value":{{{value}}} }]}]}}""");
            session.Receive(new ContentCompleted());
            game.RunFrame();
            CommandUtil.Execute(content.ApplyPending());
            game.RunFrames(3);
            Assert.Equal(health, healthOfCard());
        }
    }

    [Fact]
    public void FetchThatWasCutOff_IsDropped()
    {
        session.Receive(new DynamicVersions());
        announce(("cards", 2));
        announce(("cards", 3));
        receiveHealth(3);
        // The data for health 3 has arrived but not its ContentCompleted, and the second
        // announcement is still waiting. Both are dropped: ApplyPending ends and the card stays
        // unknown.
        session.Disconnect();
        game.RunFrames(2);
        var applying = CommandUtil.Execute(content.ApplyPending());
        game.RunFrames(3);
        Assert.Equal((true, false), (applying.IsEnded, archetypes.IsValidArchetypeID(new ArchetypeID(card))));
    }

    [Fact]
    public void Texts_WaitForOtherWriters_ButNotForever()
    {
        // The last part of this test ends the session with a data error.
        game.ExpectsErrors = true;
        session.Receive(new DynamicVersions());
        using var texts = new LocalizationDB();
        texts.Init(new InMemory(), useExclusiveMode: false, readOnly: false);
        L.Localizer = texts;
        // The open transaction plays the other writer, which the update has to wait for.
        Assert.True(L.Localizer.BeginTransaction());
        update();
        game.RunFrames(5);
        // A text that is not there yet reads as its own key, which shows that the update still
        // waits.
        Assert.Equal("card.new", L.LT("card.new"));
        L.Localizer.EndTransaction();
        game.RunFrames(2);
        Assert.Equal("New", L.LT("Card.New"));

        // This transaction is never ended, so within 100 frames the provider gives up and the
        // session is ended with DataError.
        L.Localizer.BeginTransaction();
        update();
        game.RunFrames(100);
        Assert.Equal([ZarnSession.DisconnectReasons.DataError], session.Ends);

        // Starts applying but does not wait for the end, so that the caller can look at the state
        // in between.
        void update()
        {
            announce(("texts", 2));
            session.Receive("""{"name":"LocalizationContentData","value":{"added":{"Card.New":"New"}}}""");
            session.Receive(new ContentCompleted());
            game.RunFrame();
            CommandUtil.Execute(content.ApplyPending());
        }
    }

    /// <summary>
    /// All pairs go into one message; two separate announcements take two calls.
    /// </summary>
    private void announce(params (string Kind, int Revision)[] updates) => session.Receive(new ContentDataNotify
    {
        contentUpdates = Array.ConvertAll(updates, update => new ContentNotify { content = update.Kind, revision = update.Revision }),
    });

    /// <summary>
    /// Attribute 400020 is the one that healthOfCard reads. The message only delivers data, and the
    /// fetch stays open until ContentCompleted.
    /// </summary>
    private void receiveHealth(int health) => session.Receive(
        $$$"""{"name":"ArchetypeContentData","value":{"updated":[{"archetypeID":"{{{card}}}","attributes":[{"name":400020,"value":{{{health}}} }]}]}}""");

    private int? healthOfCard() => archetypes.All[new ArchetypeID(card)].GetAttribute(VantrelAttributes.Health).Value;

    /// <summary>
    /// Keeps the texts out of the file system and starts from no prebuilt database, so the only
    /// text is the one that the test sends.
    /// </summary>
    private sealed class InMemory : IDatabaseConfig
    {
        public int SchemaVersion => 1;

        public string DbPath => CoreDB.InMemoryDbPath;

        public string? PrebuiltPath => null;

        public string? PrebuiltVersion => null;
    }
}
