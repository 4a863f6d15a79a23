/*
 * Plays the server's side against each archetype source and checks what is asked, kept and
 * forgotten. A start of the game is imitated by calling make again: the new source knows nothing,
 * but database, data folder and session are those of the test. A source sends a request with the
 * checksum of its store; the test then replies either with a full list through answer or with a
 * checksum match, upon which the source must load what it kept. Loading may end on another thread,
 * so results are read after waiting for Initialized.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.archetypes.messages;
using vrk.core.attributes;
using vrk.core.protobuf;
using vrk.core.sqlite.archetypes;
using vrk.protocol.collection;

namespace vantrel.tests.cards.archetypes;

/// <summary>Two starts of the game with the same data folder, for every way to keep archetypes.</summary>
public sealed class ArchetypeSourceTests : IDisposable
{
    private static readonly ArchetypeID unit = new("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d01");
    private static readonly ArchetypeID spell = new("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d02");
    private static readonly ArchetypeID added = new("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d03");

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    /// <summary>
    /// Not readonly, because the test of a new table version closes it and opens another; make
    /// hands the current one to the sources.
    /// </summary>
    private ArchetypeDB db;

    public ArchetypeSourceTests()
    {
        game.AddService<CommandExecutor>();
        session = game.AddService<FakeSession>();
        db = open(new VantrelArchetypesTable());
    }

    /// <summary>
    /// One value for each way of storing that make knows; the theories run through them.
    /// </summary>
    public enum Kind
    {
        SqlCache,
        SqlOnly,
        Folder,
        File,
    }

    /// <summary>
    /// The test of a failing store has closed the database before, so disposing it a second time
    /// has to be harmless.
    /// </summary>
    public void Dispose()
    {
        db.Dispose();
        game.Dispose();
    }

    [Theory]
    [InlineData(Kind.SqlCache)]
    [InlineData(Kind.SqlOnly)]
    [InlineData(Kind.Folder)]
    [InlineData(Kind.File)]
    public void SecondStart_FindsWhatTheFirstOneKept(Kind kind)
    {
        session.Connect();
        var source = make(kind);
        source.Request();
        // Nothing is stored yet, so there is no checksum to offer.
        Assert.Null(lastRequest().Checksum);
        answer(source, "abc", card(unit, CardTypes.Unit), card(spell, CardTypes.Spell));

        // Stands for the second start: the store now holds both cards under the checksum abc.
        source = make(kind);
        source.Request();
        Assert.Equal("abc", lastRequest().Checksum);
        // Having a store is not enough; the source counts as loaded only after the server has
        // confirmed the checksum.
        Assert.False(source.Initialized);
        session.Receive(new AllArchetypesChecksumMatch());
        game.WaitForThreads(() => source.Initialized);

        Assert.True(source.TryGetArchetype(unit, out var found));
        Assert.Equal(CardTypes.Unit, found.GetAttribute(VantrelAttributes.CardType).Value);
        Assert.Equal([spell], source.GetArchetypesWithMatchingAttribute(VantrelAttributes.CardType, CardTypes.Spell).Select(idOf));
        Assert.Equal([unit], source.GetArchetypesWithoutMatchingAttribute(VantrelAttributes.CardType, CardTypes.Spell).Select(idOf));
        Assert.Equal([spell], source.AllKeysExcept([unit]));
        // The result follows the order of the query, repeats what is asked for twice and skips the
        // unknown identifier.
        Assert.Equal([unit, spell, unit], source.ArchetypesForIDs([unit, added, spell, unit]).Select(idOf));
        // Asked the other way round, so that the order of the store cannot pass for the right one.
        Assert.Equal([spell, unit], source.ArchetypesForIDs([spell, unit]).Select(idOf));
        Assert.Empty(source.GetArchetypesWithAttributes(VantrelAttributes.Health));
    }

    /// <summary>
    /// The source that works on the database alone still finds the card after the session has
    /// ended, because the row remains there; the others answer from memory, which is emptied.
    /// </summary>
    [Theory]
    [InlineData(Kind.SqlCache, false)]
    [InlineData(Kind.File, false)]
    [InlineData(Kind.SqlOnly, true)]
    [InlineData(Kind.Folder, false)]
    public void Disconnection_ForgetsTheArchetypes_UntilTheNextSessionLoadsThem(Kind kind, bool staysKnown)
    {
        session.Connect();
        var source = make(kind);
        source.Request();
        answer(source, "abc", card(unit, CardTypes.Unit));
        // Leaves just what is written after the reconnection to be counted below.
        session.Written.Clear();

        session.Disconnect();
        Assert.Equal((false, staysKnown), (source.Initialized, source.IsValidArchetypeID(unit)));
        session.Connect();
        // Nobody has called Request again: the source asks by itself when the next session begins.
        Assert.Single(session.Written);
    }

    [Fact]
    public void SessionThatEndsWhileLoading_LoadsAgainInTheNext()
    {
        game.ExpectsErrors = true;
        session.Connect();
        var source = make(Kind.SqlCache);
        source.Request();
        // The request is still unanswered here, which makes the loading fail and log its error.
        session.Disconnect();
        session.Connect();
        source.Request();
        game.RunFrames(2);
        Assert.Equal(1, game.Log.Count(static entry => entry.Contains("load from server failed!")));
        // One request for each session, though the second one sees both a reconnection and a call
        // to Request.
        Assert.Equal(2, session.Written.Count);
        answer(source, "abc", card(unit, CardTypes.Unit));
        Assert.Single(source.All);
    }

    [Fact]
    public void StreamingServer_IsNotAsked()
    {
        // Set before connecting, so that the session has it from its start.
        session.Granted["useStreamingMessages"] = "true";
        session.Connect();
        var source = make(Kind.SqlCache);
        source.Request();
        Assert.Empty(session.Written);
        // The list comes without having been asked for and must be taken all the same, or the wait
        // in answer would not succeed.
        answer(source, "abc", card(unit, CardTypes.Unit));
    }

    [Fact]
    public void UnreadableStore_HasTheWholeListSentAgain()
    {
        game.ExpectsErrors = true;
        session.Connect();
        // Gives the store a valid checksum, so that the source offers it and the server can
        // confirm it, before a row with an unreadable identifier is added.
        db.SetArchetypeData([], [new("all", "abc")]);
        using (var broken = db.GetCommand("INSERT INTO Archetypes (id) VALUES ('no identifier')"))
        {
            broken.ExecuteNonQuery();
        }

        var source = make(Kind.SqlCache);
        source.Request();
        session.Receive(new AllArchetypesChecksumMatch());
        // The first request carried the checksum. Reading the confirmed store fails, and the
        // source asks a second time, now without one.
        game.WaitForThreads(() => session.Written.Count == 2);
        Assert.Null(lastRequest().Checksum);
        answer(source, "abc", card(unit, CardTypes.Unit));
        Assert.Single(source.All);
        // The new list has replaced the content of the table, so the unreadable row is gone as
        // well.
        Assert.Single(db.GetAllArchetypeIDs(null));
    }

    [Fact]
    public void ListThatAnotherGameHasStoredSinceTheStart_IsRead()
    {
        session.Connect();
        var source = make(Kind.SqlCache);
        // Gives the source time to look at the store while it is still empty; what is written next
        // must be noticed nevertheless.
        game.RunFrames(10);
        db.SetArchetypeData([new ArchetypeComponent(unit, new MutableAttributes())], [new("all", "abc")]);
        source.Request();
        session.Receive(new AllArchetypesChecksumMatch());
        game.WaitForThreads(() => source.Initialized);
        Assert.Single(source.All);
    }

    [Fact]
    public void StoreThatFails_DoesNotKeepThePlayerFromPlaying()
    {
        game.ExpectsErrors = true;
        session.Connect();
        var source = make(Kind.SqlCache);
        source.Request();
        // Closed between request and answer, so that loading works but storing the list fails. The
        // cards must still be there in memory.
        db.Dispose();
        answer(source, "abc", card(unit, CardTypes.Unit));
        Assert.Single(source.All);
    }

    [Fact]
    public void NewTableVersion_HasTheWholeListSentAgain()
    {
        session.Connect();
        var source = make(Kind.SqlCache);
        source.Request();
        answer(source, "abc", card(unit, CardTypes.Unit));
        db.Dispose();
        // The same data is opened with a table whose version is one higher, which makes the stored
        // list and its checksum void.
        db = open(new NextTable());

        source = make(Kind.SqlCache);
        source.Request();
        Assert.Null(lastRequest().Checksum);
    }

    [Theory]
    [InlineData(Kind.SqlCache)]
    [InlineData(Kind.SqlOnly)]
    public void Changes_AddMergeAndDelete(Kind kind)
    {
        session.Connect();
        var source = make(kind);
        source.Request();
        answer(source, "abc", card(unit, CardTypes.Unit), card(spell, CardTypes.Spell));
        // Held on to, to see below whether an update changes this object or yields another.
        source.TryGetArchetype(unit, out var before);
        var version = source.Version;

        // One change concerns a known card and one a card that isn't there yet, so merging and
        // adding are covered by one message.
        session.Receive(
            new UpdateArchetypes { Archetypes = [change(unit, VantrelAttributes.Health.Factory(5)), change(added, VantrelAttributes.Health.Factory(1))] });
        // The same identifier twice: deleting what is already gone must do no harm.
        session.Receive(new DeleteArchetypes { Archetypes = [spell, spell] });

        Assert.True(source.Version > version);
        Assert.True(source.TryGetArchetype(unit, out var after));
        Assert.Equal(5, after.GetAttribute(VantrelAttributes.Health).Value);
        Assert.Equal((true, false), (source.IsValidArchetypeID(added), source.IsValidArchetypeID(spell)));

        // In memory the archetype is the same and keeps its other attributes; the database has exactly what it was told.
        Assert.Equal(kind == Kind.SqlCache, ReferenceEquals(before, after));
        Assert.Equal(kind == Kind.SqlCache, after.HasAttribute(VantrelAttributes.CardType.Key));
        // Single changes leave the checksum as it is, that of the last full list.
        Assert.Equal("abc", db.GetChecksums()["all"]);
    }

    [Fact]
    public void FolderWithAMissingFile_IsGivenUp()
    {
        game.ExpectsErrors = true;
        session.Connect();
        var source = make(Kind.Folder);
        source.Request();
        answer(source, "abc", card(unit, CardTypes.Unit));
        // Every archetype has a file named after its identifier. The checksum stays, so the source
        // still offers abc and notices the gap only on reading.
        File.Delete(Path.Combine(game.Host.DataFolder, "archetypes", unit.ToString()));

        source = make(Kind.Folder);
        source.Request();
        session.Receive(new AllArchetypesChecksumMatch());
        game.RunFrames(3);
        // The last request is now a second one without checksum: a folder that is incomplete is
        // not used in part.
        Assert.Null(lastRequest().Checksum);
        answer(source, "def", card(unit, CardTypes.Unit));
    }

    private static ArchetypeID idOf(ArchetypeComponent archetype) => archetype.ArchetypeID;

    /// <summary>
    /// Builds the card as the server sends it, with the type as the text of its name, so that the
    /// sources have to parse it.
    /// </summary>
    private static vrk.protocol.Archetype card(ArchetypeID id, CardTypes type)
    {
        var archetype = new vrk.protocol.Archetype { guid = ((Guid)id).ToProtoGuid() };
        archetype.attributes.Add(
            new vrk.protocol.Attribute { name = VantrelAttributes.CardType.Key, value = ProtobufExtensions.FromObject(type.ToString()) });
        return archetype;
    }

    /// <summary>
    /// Changes carry ready attributes, unlike the full list, which comes as protobuf.
    /// </summary>
    private static Archetype change(ArchetypeID id, params BaseAttribute[] attributes) =>
        new() { ArchetypeID = id, Attributes = new ReadOnlyAttributes(attributes) };

    private static ArchetypeDB open(VantrelArchetypesTable table)
    {
        var db = new ArchetypeDB(table, new VantrelArchetypes());
        // The initialization is an enumerator that no one else runs here, so it is moved on by
        // hand before the database is used.
        new InitializeArchetypeSQL(db).MoveNext();
        return db;
    }

    /// <summary>
    /// Fails if the last message written is of another type, and throws if nothing has been
    /// written.
    /// </summary>
    private GetProtobufAllArchetypesList lastRequest() => Assert.IsType<GetProtobufAllArchetypesList>(session.Written[^1]);

    /// <summary>
    /// Returns when the source is initialized, so callers may check its content right away. With a
    /// store that works, the checksum is what the next start will offer.
    /// </summary>
    private void answer(IArchetypeSource source, string checksum, params vrk.protocol.Archetype[] archetypes)
    {
        var message = new AllArchetypesFound { checksum = checksum };
        message.archetypes.AddRange(archetypes);
        session.Receive(ProtoAllArchetypesFound.ConvertFromProtobuf(message));
        game.WaitForThreads(() => source.Initialized);
    }

    /// <summary>
    /// Sources of the same kind share their store, be it db or a place in the data folder, and
    /// nothing else that is made here.
    /// </summary>
    private ArchetypeSource make(Kind kind)
    {
        var factory = new VantrelArchetypes();

        return kind switch
        {
            Kind.SqlCache => new ZarnSqlCacheArchetypesSource(session, factory, db),
            Kind.SqlOnly => new ZarnSqlArchetypesSource(session, factory, db),
            Kind.Folder => new ZarnArchetypesSource(session, factory, cacheOnDisk: true),
            _ => new ZarnProtoCacheArchetypeSource(session, factory, Path.Combine(game.Host.DataFolder, "archetypes.bin")),
        };
    }

    /// <summary>
    /// Differs in its version alone, so whatever the test sees comes from the number.
    /// </summary>
    private sealed class NextTable : VantrelArchetypesTable
    {
        public override int Version => base.Version + 1;
    }
}
