/*
 * Lets eight threads use the SQLite library at once, each with its own game and its own database.
 * The test method starts and joins the threads, and play does the work of one.
 */
using vrk.testing;

namespace vrk.core.sqlite.tests;

public sealed class ParallelTests
{
    [Fact]
    public void GamesSideBySide_UseTheLibraryAtOnce()
    {
        var failures = new List<Exception>();
        var threads = Enumerable.Range(0, 8).Select(_ => new Thread(() =>
        {
            // An exception that escapes a thread ends the whole process, so it is kept for the
            // assertion after the joins.
            try
            {
                play();
            }
            catch (Exception failure)
            {
                lock (failures)
                {
                    failures.Add(failure);
                }
            }
        })).ToList();

        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Assert.Empty(failures);
    }

    private static void play()
    {
        using var game = new HeadlessGame();

        for (var round = 0; round < 5; round++)
        {
            using var db = new NotesDB();
            db.InitWithIntegrityCheck(
                new Config(Path.Combine(game.Host.DataFolder, "notes.db")), useExclusiveMode: false, readOnly: false);
            // Round 0 meets a new file; rounds 1 to 4 must find what the round before has
            // committed.
            Assert.Equal(round == 0 ? null : "kept", db["200"]);
            db.BeginTransaction();

            for (var i = 0; i < 500; i++)
            {
                db[$"{i}"] = "kept";
            }

            Assert.True(db.EndTransaction() && db.Vacuum());
        }
    }
}
