/*
 * Measures card definitions through a first sign-in, the frames after it, lookups, and later
 * starts. The first sign-in receives the whole list through a fake session; later starts open the
 * database again and are told that the checksum matches. The steps share one game, one session and
 * the frame times kept by runFrame, so their order matters: the worst frame has to be reset before
 * each phase that reports it.
 */
using System.Diagnostics;
using vantrel.benchmarks.definitions;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.archetypes.messages;
using vrk.core.attributes;
using vrk.core.protobuf;
using vrk.core.sqlite;
using vrk.core.sqlite.archetypes;
using vrk.core.testing;
using vrk.protocol.collection;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What 30,000 definitions of cards cost: at the first sign-in, at every later one, and while the game runs.</summary>
public sealed class DefinitionsSuite : ISuite
{
    private const int cards = 30_000;
    private const int rounds = 9;

    private HeadlessGame game = null!;
    private FakeSession server = null!;
    private TimeSpan worstFrame;
    private TimeSpan lastFrame;

    public void Measure(Figures figures)
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        using var running = game = new HeadlessGame();
        game.AddService<CommandExecutor>();
        server = game.AddService<FakeSession>();
        server.Connect();
        var archetypes = game.AddService<Archetypes>();
        game.AddService<ArchetypeFamilyUtil>();
        var message = CardMessage.Make(cards);
        game.RunFrames(3);

        using (var db = open())
        {
            GC.Collect();
            // The game and the message exist before this baseline, so the memory figure leaves
            // them out and counts what is still held after the sign-in and the names.
            var before = GC.GetTotalMemory(forceFullCollection: true);
            var source = new ZarnSqlCacheArchetypesSource(server, new VantrelArchetypes(), db);
            archetypes.SetSource(source);
            worstFrame = default;
            // Timing gives milliseconds, and the figure is in seconds: 2,500 becomes 2.5.
            figures.Add("first-login", Timing.Of(() => signIn(source, message)) / 1000, "s", atMost: 3);
            figures.Add("first-login-worst-frame", worstFrame.TotalMilliseconds, "ms", atMost: 100);

            // Forgets the frames of the sign-in, so that the next figure covers only the sixty
            // that follow.
            worstFrame = default;
            var start = Stopwatch.GetTimestamp();
            game.Host.Ticking = () => Stopwatch.GetElapsedTime(start).TotalSeconds;

            for (var frame = 0; frame < 60; frame++)
            {
                runFrame();
            }

            game.Host.Ticking = static () => 0;
            figures.Add("names", Timing.Of(() => ArchetypeUtil.SetupArchetypeCardDictionary(archetypes.All.Values)), "ms", atMost: 33);
            figures.Add("families-frame", worstFrame.TotalMilliseconds, "ms", atMost: 33);
            figures.Add("memory", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6, "MB", atMost: 200);

            // A key from the middle, at index 15,000. It is fetched beforehand, so that finding it
            // doesn't count as allocation of the lookup.
            var some = source.All.Keys.ElementAt(cards / 2);
            figures.Allocation("lookup-allocation", 0, () => archetypes.TryGetArchetype(some, out _));
            figures.Allocation("name-lookup-allocation", 0, static () => ArchetypeUtil.GetArchetypeCardsFromName("Card"));
        }

        // Here start is the method, not the timestamp in the block above. That block has disposed
        // its database by now, and each round opens its own.
        figures.Add("second-start", Timing.Median(rounds, () => Timing.Of(start) / 1000), "s", atMost: 0.5);

        using var again = open();
        using var connection = new SQLiteConnection(again.Config!.DbPath, readOnly: false);
        figures.Add(
            "second-start-rows",
            Timing.Median(rounds, () => Timing.Of(() => again.GetAllArchetypes(0)) / Timing.Of(() => DatabaseSuite.readTexts(connection))),
            "ratio",
            atMost: 3);
    }

    private static ArchetypeDB open()
    {
        var db = new ArchetypeDB(new VantrelArchetypesTable(), new VantrelArchetypes());
        // An iterator does nothing until it is advanced; one step runs it up to its first yield or
        // its end.
        new InitializeArchetypeSQL(db).MoveNext();
        return db;
    }

    /// <summary>From the arrival of the list, which the session reads on a thread of its own.</summary>
    private void signIn(ZarnSqlCacheArchetypesSource source, byte[] message)
    {
        source.Request();
        var reading = Task.Run(() => ProtoAllArchetypesFound.ConvertFromProtobuf(ProtobufProcessor.Deserialize<AllArchetypesFound>(message)));
        // Frames go on while the list is read on another thread, so the worst frame shows whether
        // that work disturbs the game. The result is handed over only afterwards, on this thread.
        Waiting.Until(() => reading.IsCompleted, runFrame);
        server.Receive(reading.Result);
        Waiting.Until(() => source.Initialized, runFrame);
    }

    private void start()
    {
        using var db = open();
        var source = new ZarnSqlCacheArchetypesSource(server, new VantrelArchetypes(), db);
        source.Request();
        // This answer carries no list, so the source has to become initialized without one.
        server.Receive(new AllArchetypesChecksumMatch());
        Waiting.Until(() => source.Initialized, runFrame);
    }

    /// <summary>No more time passes than it takes: the game waits a minute for its server.</summary>
    private void runFrame()
    {
        var start = Stopwatch.GetTimestamp();
        // Each frame is told how long the one before it took: after one of 20 ms, the next gets
        // 0.02 seconds. The first gets zero.
        game.RunFrame(lastFrame.TotalSeconds);
        lastFrame = Stopwatch.GetElapsedTime(start);
        worstFrame = lastFrame > worstFrame ? lastFrame : worstFrame;
    }
}
