/*
 * Checks SimpleSQLiteCommand against a small table in memory: reading single values and maps,
 * binding text, the wording of errors and the end of a command's life. The constructor fills the
 * table through run(), and each test prepares its own commands on the shared connection, which
 * Dispose closes.
 */
namespace vrk.core.sqlite.tests;

public sealed class CommandTests : IDisposable
{
    private readonly SQLiteConnection connection = new(CoreDB.InMemoryDbPath, readOnly: false);

    public CommandTests()
    {
        run("CREATE TABLE words (word TEXT, number INT)");
        // The word two appears twice to test duplicate keys, and 3000000000 is too large for a
        // 32-bit number.
        run("INSERT INTO words VALUES ('one', 1), ('two', 2), ('two', 3000000000), (NULL, NULL)");
    }

    public void Dispose() => connection.Dispose();

    [Fact]
    public void SingleValue_IsThatOfTheLastRow()
    {
        using var select = command("SELECT word, number FROM words WHERE number <= ? ORDER BY number");
        select.AddArgument(2);
        // The rows are one and two, and each overwrites the value before it. Only the first column
        // is read.
        Assert.Equal(SQLite3.Result.Done, select.ExecuteQuery(out string? word));
        Assert.Equal("two", word);

        // The parameters begin anew after each run.
        select.AddArgument(0);
        Assert.Equal(SQLite3.Result.Done, select.ExecuteQuery(out word));
        // No number is 0 or less, so there is no row, and the word from the run before must not
        // remain.
        Assert.Null(word);
    }

    [Fact]
    public void Maps_KeepTheLastNumberButRefuseASecondText()
    {
        using var select = command("SELECT word, number FROM words WHERE word IS NOT NULL ORDER BY number");
        var numbers = new Dictionary<string, long>();
        select.ExecuteQuery(numbers);
        Assert.Equal(3_000_000_000, numbers["two"]);

        // The second two throws in the middle of reading, with rows still open.
        Assert.Throws<ArgumentException>(() => select.ExecuteQuery(new Dictionary<string, string>()));

        // It has let go of the table all the same.
        run("DROP TABLE words");
    }

    /// <summary>
    /// The last text holds quotes, a semicolon and a zero character, so it neither may be pasted
    /// into the statement nor end at the zero.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("Elysian Trailblazer, « é 漢字 😀 »")]
    [InlineData("a'b\"c;--\0d")]
    public void Text_ComesBackAsItWas(string text)
    {
        using var echo = command("SELECT ?");
        echo.AddArgument(text);
        echo.ExecuteQuery(out string? back);
        Assert.Equal(text, back);
    }

    [Fact]
    public void Mistakes_AreToldInTheLibrarysWords()
    {
        // The statement is prepared in the constructor, so a missing table shows before anything
        // is run.
        Assert.Equal("no such table: birds", Assert.Throws<SQLiteException>(() => command("SELECT * FROM birds")).Message);

        using var select = command("SELECT word FROM words");
        // The statement has no parameter, so even position 1 is out of range.
        Assert.Equal(
            "Unable to bind parameter x at 1. SQLite Error Range",
            Assert.Throws<SQLiteException>(() => select.AddArgument("x")).Message);
        Assert.Throws<ArgumentNullException>("resultList", () => select.ExecuteQuery((List<string>)null!));
    }

    [Fact]
    public void Command_EndsWithItsConnection()
    {
        var disposed = command("SELECT 1");
        disposed.Dispose();
        var forgotten = command("SELECT 1");
        // One step leaves the statement in the middle of its rows when the connection closes.
        forgotten.SingleStep(out _);
        connection.Dispose();

        foreach (var ended in new[] { disposed, forgotten })
        {
            Assert.Equal("SimpleSQLiteCommand", Assert.Throws<ObjectDisposedException>(() => ended.ExecuteNonQuery()).ObjectName);
            // Disposing again, after the command or its connection has ended, must not throw.
            ended.Dispose();
        }
    }

    private SimpleSQLiteCommand command(string text) => new(connection, text);

    private void run(string text)
    {
        // The local variable hides the method of the same name, hence the this.
        using var command = this.command(text);
        Assert.Equal(SQLite3.Result.Done, command.ExecuteNonQuery());
    }
}
