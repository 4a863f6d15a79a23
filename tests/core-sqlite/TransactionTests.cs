/*
 * Checks how transactions of CoreDB join, roll back and fail. xUnit makes a new instance for every
 * test, so each one starts with its own game and an empty notes database.
 */
using vrk.testing;

namespace vrk.core.sqlite.tests;

public sealed class TransactionTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly NotesDB db = new();

    public TransactionTests() =>
        db.Init(new Config(Path.Combine(game.Host.DataFolder, "notes.db")), useExclusiveMode: false, readOnly: false);

    public void Dispose()
    {
        db.Dispose();
        game.Dispose();
    }

    [Fact]
    public void InnerTransaction_JoinsTheOuterOne()
    {
        Assert.True(db.BeginTransaction());
        // False means that a transaction was open already. Begins are not counted: one
        // EndTransaction closes it, and a second one throws.
        Assert.False(db.BeginTransaction());
        Assert.Equal("Cannot VACUUM while in a transaction.", Assert.Throws<InvalidOperationException>(() => db.Vacuum()).Message);
        db["a"] = "kept";
        Assert.True(db.EndTransaction());
        Assert.Equal("DB is not in a transaction", Assert.Throws<InvalidOperationException>(() => db.EndTransaction()).Message);
        Assert.True(db.Vacuum());
        Assert.Equal("kept", db["a"]);
    }

    [Fact]
    public void Rollback_LeavesASoundFileAsItWas()
    {
        db["a"] = "old";
        db.BeginTransaction();
        fill();
        db["a"] = "new";
        db.RollbackTransaction();

        Assert.Equal(("old", null), (db["a"], db["1"]));
        Assert.True(db.IntegrityCheck());
        // Beginning again succeeds only because the rollback has ended the transaction before.
        Assert.True(db.BeginTransaction());
    }

    [Fact]
    public void FullDisk_CostsOnlyTheTransaction()
    {
        db["a"] = "old";
        var pages = db.GetPragma("page_count")!;
        // With the limit at the present size the file cannot grow, so fill runs out of space
        // midway.
        db.ExecutePragma("max_page_count", pages);
        db.BeginTransaction();
        db["a"] = "new";
        fill();
        // This write follows the failure and must not be stored on its own, outside the lost
        // transaction.
        db["b"] = "after the failure";
        Assert.False(db.EndTransaction());
        Assert.Equal(("old", null), (db["a"], db["b"]));

        db.ExecutePragma("max_page_count", "1000");
        Assert.True(db.BeginTransaction());
        fill();
        Assert.True(db.EndTransaction());
        Assert.NotNull(db["1"]);
    }

    private void fill()
    {
        for (var i = 0; i < 2000; i++)
        {
            db[$"{i}"] = "a note of some length";
        }
    }
}
