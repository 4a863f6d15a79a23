/*
 * Tests ArchetypeDB against a real file: what is stored and read back, how queries compare, how
 * failures are reported, and how it behaves under several threads. The checksum is the thread
 * through many of the tests, because it may exist only while the stored list is complete. Each
 * test gets a fresh database from open, and the small helpers at the end build archetypes and turn
 * them into comparable text. CardTable decides which attributes have a column.
 */
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.errors;
using vrk.core.sqlite.archetypes;
using vrk.testing;

namespace vrk.core.sqlite.tests.archetypes;

public sealed class ArchetypeDBTests : IDisposable
{
    private static readonly Dictionary<string, string> checksum = new() { ["all"] = "abc" };

    private readonly HeadlessGame game = new();
    private readonly ArchetypeDB db;

    public ArchetypeDBTests() => db = open(version: 1);

    public void Dispose()
    {
        db.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Archetypes_ComeBackWithWhatIsKept()
    {
        var (card, bare) = (newID(), newID());
        Assert.True(db.SetArchetypeData(
            [
                archetype(card, CardTable.Tags.Factory(["a,b", "c"]), CardTable.Health.Factory(-3), CardTable.NotKept.Factory("x")),
                archetype(bare, CardTable.Tags.Factory([])),
            ],
            checksum));

        var all = db.GetAllArchetypes(0, out var error);
        Assert.True(error.Succeeded);
        // NotKept has no column and is dropped without failing the write. The empty tag list of
        // the second archetype comes back as no attribute at all.
        Assert.Equal(["10: a,b|c", "20: -3"], describe(all[card]));
        Assert.Empty(all[bare]);
        Assert.Equal(checksum, db.GetChecksums());

        // What an archetype has no longer is gone.
        db.AddArchetypeData(card, [CardTable.Health.Factory(4)]);
        Assert.True(db.TryGetArchetype(card, out var changed));
        Assert.Equal(["20: 4"], describe(changed));
        Assert.False(db.TryGetArchetype(newID(), out _));
    }

    [Fact]
    public async Task Checksum_CanBeAskedForWhileAnotherThreadReads()
    {
        db.SetArchetypeData(Enumerable.Range(0, 200).Select(_ => archetype(newID(), CardTable.Health.Factory(1))), checksum);

        for (var round = 0; round < 50; round++)
        {
            var reading = Task.Run(() => db.GetAllArchetypes(0), TestContext.Current.CancellationToken);

            // Asks again and again while the read runs, so that both threads use the same database
            // object together. If the read finishes first, the loop is skipped and the round
            // proves less, which is why there are 50.
            while (!reading.IsCompleted)
            {
                Assert.Equal(checksum, db.GetChecksums());
            }

            Assert.Equal(200, (await reading).Count);
        }
    }

    [Fact]
    public void ArchetypeThatCannotBeWritten_CostsTheChecksum()
    {
        db.SetArchetypeData([], checksum);
        var (good, bad) = (newID(), newID());

        // 77 is no DayOfWeek, so the first archetype cannot be written. The call returns false but
        // still stores the second one; without a checksum the incomplete list cannot pass for a
        // whole one.
        Assert.False(db.SetArchetypeData(
            [archetype(bad, CardTable.Days.Factory([(DayOfWeek)77])), archetype(good, CardTable.Health.Factory(1))], checksum));

        Assert.Equal([good], db.GetAllArchetypeIDs(null));
        Assert.Empty(db.GetChecksums());
    }

    [Fact]
    public void FailedReplacement_LeavesTheOldListWithItsChecksum()
    {
        var old = newID();
        db.SetArchetypeData([archetype(old)], checksum);
        var other = new Dictionary<string, string> { ["all"] = "def" };

        // An iterator runs only when enumerated, so the exception arises inside SetArchetypeData,
        // after one archetype has been handed over. It reaches the caller, and the old list must
        // survive.
        Assert.Throws<FormatException>(() => db.SetArchetypeData(broken(), other));
        check();

        // The file may not grow from here on, so 1000 archetypes do not fit. This failure is
        // returned as false, not thrown.
        db.ExecutePragma("max_page_count", db.GetPragma("page_count")!);
        Assert.False(db.SetArchetypeData(Enumerable.Range(0, 1000).Select(_ => archetype(newID())), other));
        check();

        static IEnumerable<ArchetypeComponent> broken()
        {
            yield return archetype(newID());

            throw new FormatException();
        }

        void check()
        {
            Assert.Equal([old], db.GetAllArchetypeIDs(null));
            Assert.Equal(checksum, db.GetChecksums());
        }
    }

    [Fact]
    public void FailedRead_IsAnErrorAndNotAnEmptyStore()
    {
        var card = newID();
        db.SetArchetypeData([archetype(card, CardTable.Health.Factory(5))], checksum);

        // A number that is none costs only the attribute.
        run("""UPDATE Archetypes SET "20" = 'many'""");
        // SQLite stores text in an INTEGER column if it cannot convert it, so 'many' really is in
        // the table. The archetype itself must still be found, or the indexer would throw.
        Assert.Empty(db.GetAllArchetypes(0, out var error)[card]);
        Assert.True(error.Succeeded);

        // An unreadable ID fails the whole read, unlike an unreadable value. The result is empty,
        // and only the error tells it from an empty store.
        run("UPDATE Archetypes SET id = 'nobody'");
        Assert.Empty(db.GetAllArchetypes(0, out error));
        Assert.IsType<FormatException>(error.Exception);

        // Nothing is left running that would keep others from writing.
        Assert.True(db.SetArchetypeData([], checksum));
        db.Close(cleanUpManagedReferences: true);
        db.GetAllArchetypes(0, out error);
        Assert.True(error.Failed);

        void run(string text)
        {
            using var command = db.GetCommand(text);
            command.ExecuteNonQuery();
        }
    }

    [Fact]
    public void Queries_CompareWhatIsStored()
    {
        var (one, two, none) = (newID(), newID(), newID());
        db.SetArchetypeData(
            [
                archetype(one, CardTable.Health.Factory(1), CardTable.Days.Factory([DayOfWeek.Monday])),
                archetype(two, CardTable.Health.Factory(2), CardTable.Tags.Factory(["x"])),
                archetype(none),
            ]);

        check([one, two], db.GetArchetypesWithAttributes(CardTable.Health));
        check([two], db.GetArchetypesWithMatchingAttribute(CardTable.Health, [2, 3]));
        check([one], db.GetArchetypesWithMatchingAttribute(CardTable.Days, [[DayOfWeek.Monday]]));
        // Null instead of a list of values matches nothing.
        check([], db.GetArchetypesWithMatchingAttribute(CardTable.Health, (string[]?)null));
        // The archetype without Health is not in the result: only those that have the attribute
        // with some other value count. With an empty list of values, as in the next check, that
        // means all that have the attribute.
        check([one], db.GetArchetypesWithoutMatchingAttribute(CardTable.Health, [2, 3]));
        check([one, two], db.GetArchetypesWithoutMatchingAttribute(CardTable.Health, (int?[])[]));

        // More values than a command may have parameters.
        var strangers = Enumerable.Range(0, 40_000).Select(_ => newID());
        check([two, none], db.GetArchetypesForIDs([two, none, .. strangers]));
        // Here the IDs are those to leave out, so only the one not listed remains.
        Assert.Equal([one], db.GetAllArchetypeIDs([two, none, .. strangers]));

        db.DeleteArchetypes([one, none, .. strangers]);
        Assert.Equal((false, true), (db.DoesArchetypeIDExist(one), db.DoesArchetypeIDExist(two)));

        // Order does not matter, but strict makes an unexpected extra ID fail.
        static void check(ArchetypeID[] expected, IEnumerable<ArchetypeComponent> found) =>
            Assert.Equivalent(expected, found.Select(archetype => archetype.ArchetypeID).ToArray(), strict: true);
    }

    [Fact]
    public void ManyThreads_AskForDifferentArchetypes()
    {
        ArchetypeID[] all = [.. Enumerable.Range(0, 50).Select(_ => newID())];
        db.SetArchetypeData(all.Select(static id => archetype(id)));
        // Neighbouring iterations ask for different IDs, 7 and 57 for the same one. If threads
        // shared a parameter or a result, the ID found would differ from the ID asked for.
        Parallel.For(0, 2000, i =>
        {
            var id = all[i % all.Length];
            Assert.True(db.DoesArchetypeIDExist(id) && db.TryGetArchetype(id, out var found) && found.ArchetypeID == id);
        });
    }

    [Fact]
    public void LongWorkOnAnotherThread_IsNotCutOff()
    {
        db.SetArchetypeData(Enumerable.Range(0, 2000).Select(i => archetype(newID(), CardTable.Health.Factory(i))));
        var rounds = 0;
        var work = Task.Run(() =>
        {
            ErrorInfo error;

            // A count of 2000 stands for a successful read. The loop has no other exit, so the
            // work goes on until Close makes a read fail.
            while (db.GetAllArchetypes(0, out error).Count == 2000)
            {
                rounds++;
            }

            // Only closing the database ends it.
            Assert.IsType<InvalidOperationException>(error.Exception);
        });

        // Waits for ten full reads, calling FreeMemory in between, before the database is closed.
        // It also stops if the work has ended early, so that a failure does not become an endless
        // loop.
        while (!work.IsCompleted && Volatile.Read(ref rounds) < 10)
        {
            db.FreeMemory();
        }

        db.Close(cleanUpManagedReferences: true);
        Patience.WaitFor(() => work.IsCompleted);
        Assert.Null(work.Exception);
    }

    [Fact]
    public void NewTableVersion_ForgetsTheChecksum()
    {
        db.SetArchetypeData([archetype(newID())], checksum);
        // The file is closed before it is opened with the other version. Dispose of the test class
        // disposes this object again, so a second call must do no harm.
        db.Dispose();

        using var newer = open(version: 2);
        Assert.Empty(newer.GetChecksums());
        Assert.Empty(newer.GetAllArchetypes(0));
    }

    private static ArchetypeID newID() => new(Guid.NewGuid());

    private static ArchetypeComponent archetype(ArchetypeID id, params List<BaseAttribute?> attributes) =>
        new(id, MutableAttributes.Adopt(attributes));

    /// <summary>
    /// Joins lists with a bar, so "a,b|c" shows that a comma inside a tag does not split it.
    /// </summary>
    private static string[] describe(ArchetypeComponent archetype) =>
        [.. archetype.Select(a => $"{a.Name}: {(a.ObjectValue is string[] texts ? string.Join('|', texts) : a.ObjectValue)}")];

    /// <summary>
    /// Uses the same file on every call within a test, so a second call meets the data of the
    /// first. One CardTable serves as both table and factory.
    /// </summary>
    private ArchetypeDB open(int version)
    {
        var table = new CardTable(version);
        var opened = new ArchetypeDB(table, table);
        opened.InitWithIntegrityCheck(
            new Config(Path.Combine(game.Host.DataFolder, "archetypes.db")), useExclusiveMode: false, readOnly: false);
        return opened;
    }
}
