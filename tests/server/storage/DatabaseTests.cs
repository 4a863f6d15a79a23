/*
 * Checks what a database does when a statement or an action fails. Together runs its body as one
 * unit and may be nested; what OnceStored is given waits until the outermost unit has ended well.
 * Each test opens a database of its own without a path.
 */
using vantrel.server.storage;

namespace vantrel.server.tests.storage;

public sealed class DatabaseTests
{
    /// <summary>Whoever waits for a better moment would wait for ever.</summary>
    [Theory]
    [InlineData("SELECT nothing")]
    [InlineData("INSERT INTO predecessors VALUES (NULL)")]
    public void AStatementThatCanNeverWork_IsNoTroubleWithTheDisk(string statement)
    {
        using var database = new Database(null);
        Assert.Throws<InvalidOperationException>(() => database.Run(statement));
    }

    [Fact]
    public void WhatIsUndone_IsNeverTold()
    {
        using var database = new Database(null);
        var told = new List<string>();

        database.Together(() =>
        {
            database.OnceStored(() => told.Add("kept"));
            Assert.Throws<InvalidOperationException>(() => database.Together(() =>
            {
                database.OnceStored(() => told.Add("undone"));
                throw new InvalidOperationException();
            }));
            // The inner unit has been undone and the outer one hasn't ended yet, so neither action
            // may have run by now.
            Assert.Empty(told);
        });

        Assert.Equal(["kept"], told);
    }

    [Fact]
    public void OnePlayerCannotBeTold_TheOthersAre()
    {
        using var database = new Database(null);
        database.Run("CREATE TABLE things (name TEXT)");
        var told = new List<string>();

        Assert.Throws<InvalidOperationException>(() => database.Together(() =>
        {
            database.Run("INSERT INTO things VALUES ('lamp')");
            // This runs after the lamp is stored. Its exception reaches the caller of Together,
            // but takes back neither the row nor the action behind it.
            database.OnceStored(() => throw new InvalidOperationException());
            database.OnceStored(() => told.Add("ann"));
        }));

        Assert.Equal(["ann"], told);
        Assert.Equal(["lamp"], database.Read("SELECT name FROM things", row => row.Text(0)));
    }
}
