/*
 * Checks what happens to the file of a NotesDB when it is opened again, damaged, shared, locked or
 * shipped with the game. Each test opens the database through open(), which includes the integrity
 * check, writes a note and looks whether a later opening still finds it. Where the file can't be
 * used or must not be touched, the database works in memory instead, so notes can be written but
 * do not reach the file. A second file ending in .claim lies beside the database and stays there
 * after it is closed or deleted.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using vrk.testing;

namespace vrk.core.sqlite.tests;

/// <summary>Which files are kept, replaced or left alone.</summary>
public sealed class DatabaseFileTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Config config;

    public DatabaseFileTests() => config = new Config(Path.Combine(game.Host.DataFolder, "notes.db"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void File_KeepsItsRowsUntilATableOrTheSchemaChanges()
    {
        using (var db = open())
        {
            // The file carries 3 with the default schema, and 4 further down where SchemaVersion
            // is 3.
            Assert.Equal("3", db.GetPragma("user_version"));
            db["a"] = "kept";
        }

        using (var db = open())
        {
            Assert.Equal("kept", db["a"]);
        }

        // A new table version empties the table, although the schema is unchanged.
        using (var db = open(tableVersion: 2))
        {
            Assert.Null(db["a"]);
            db["a"] = "kept";
        }

        using (var db = open(config with { SchemaVersion = 3 }, tableVersion: 2))
        {
            Assert.Equal("4", db.GetPragma("user_version"));
            Assert.Null(db["a"]);
        }

        Assert.Equal(["notes.db", "notes.db.claim"], files());
    }

    /// <summary>
    /// The rows hit the start of the file, the bytes right behind the 100-byte header of SQLite and
    /// places further in. A length of 0 stands for cutting the file off at the start position.
    /// </summary>
    [Theory]
    [InlineData(0, 16)]
    [InlineData(100, 4)]
    [InlineData(4096, 100)]
    [InlineData(9000, 8000)]
    [InlineData(20_000, 0)]
    public void DamagedFile_IsReplaced(int start, int length)
    {
        using (var db = open())
        {
            fill(db);
        }

        var bytes = File.ReadAllBytes(config.DbPath);
        bytes.AsSpan(start, length).Fill(0xA5);
        File.WriteAllBytes(config.DbPath, length > 0 ? bytes : bytes[..start]);

        using (var db = open())
        {
            // fill() has written this note, so null shows that the damaged file was replaced and
            // not read.
            Assert.Null(db["10"]);
            db["10"] = "new";
        }

        using (var db = open())
        {
            Assert.Equal("new", db["10"]);
        }

        // Damage is dealt with quietly and must not make the game quit.
        Assert.False(game.Engine.Quit.IsAgreed);
    }

    [Fact]
    public void OtherClients_KeepTheFile()
    {
        // This one stays open during the whole test, so the others always meet a file in use.
        using var first = open();
        first["a"] = "mine";

        // The same version: both use it.
        using (var second = open())
        {
            second["b"] = "ours";
        }

        // Newer ones would take the rows away.
        foreach (var newer in new[] { open(tableVersion: 2), open(config with { SchemaVersion = 3 }) })
        {
            newer["c"] = "in memory";
            Assert.Equal("in memory", newer["c"]);
            // Deleting a database in memory must leave the file of the first client alone, as the
            // next check shows.
            newer.CloseAndDelete();
        }

        Assert.Equal(("mine", "ours", null), (first["a"], first["b"], first["c"]));
        first.CloseAndDelete();
        Assert.Equal(["notes.db.claim"], files());
    }

    [Fact]
    public void BusyFile_IsNoDamage()
    {
        using (var db = open())
        {
            db["a"] = "kept";
        }

        using (var tool = new SQLiteConnection(config.DbPath, readOnly: false))
        {
            // This takes the write lock, so the opening below, which would have to replace the
            // file for its new schema, can't do so.
            using var write = new SimpleSQLiteCommand(tool, "BEGIN IMMEDIATE TRANSACTION");
            write.ExecuteNonQuery();

            using var db = open(config with { SchemaVersion = 3 });
            // The note is missing because this database is an empty one in memory. Taking the lock
            // for damage would have cost the file its rows.
            Assert.Null(db["a"]);
        }

        using var again = open();
        Assert.Equal("kept", again["a"]);
    }

    [Fact]
    public void WithoutAPlaceForTheFile_TheDatabaseIsInMemory()
    {
        // The path of the database is now a plain file, so no folder can be made there to hold
        // another one.
        File.WriteAllText(config.DbPath, "");

        using var db = open(new Config(Path.Combine(config.DbPath, "notes.db")));
        db["a"] = "in memory";
        Assert.Equal("in memory", db["a"]);
        Assert.True(db.Initialized);
    }

    [Fact]
    public void Prebuilt_IsTheStartOfANewVersion()
    {
        var shipped = Path.Combine(game.Host.ContentFolder, "notes.db");
        var withPrebuilt = config with { PrebuiltPath = shipped, PrebuiltVersion = "1" };
        ship("first");

        using (var db = open(withPrebuilt))
        {
            Assert.Equal("first", db["a"]);
            db["a"] = "changed";
        }

        // The shipped file changes but its PrebuiltVersion does not, so the player's own note must
        // win.
        ship("second");

        using (var db = open(withPrebuilt))
        {
            Assert.Equal("changed", db["a"]);
        }

        // One that cannot be had, or not used, leaves the old one in its place and is tried again.
        foreach (var unusable in new[] { "http://127.0.0.1:1/notes.db", config.DbPath + ".claim", shipped + ".missing" })
        {
            using var db = open(withPrebuilt with { PrebuiltPath = unusable, PrebuiltVersion = "2" });
            Assert.Equal("changed", db["a"]);
        }

        // Version 2 is taken now, which proves that the failed tries did not note it as done.
        using (var db = open(withPrebuilt with { PrebuiltVersion = "2" }))
        {
            Assert.Equal("second", db["a"]);
        }

        void ship(string note)
        {
            // The shipped file is made by the same class with the same versions, so opening it
            // later gives no cause to empty it.
            using var db = open(new Config(shipped));
            db["a"] = note;
        }
    }

    [Fact]
    public void Prebuilt_ComesFromTheWebToo()
    {
        using (var db = open())
        {
            db["a"] = "from afar";
        }

        var content = File.ReadAllBytes(config.DbPath);
        // Port 0 lets the system pick a free one, and LocalEndpoint tells which it was.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();

        _ = Task.Run(async () =>
        {
            using var client = await server.AcceptTcpClientAsync();
            var stream = client.GetStream();
            // Waits for the first bytes of the request and answers whatever was asked. The server
            // takes a single connection.
            await stream.ReadAtLeastAsync(new byte[4096], 1);
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {content.Length}\r\n\r\n"));
            await stream.WriteAsync(content);
        });

        // The new path has no file yet, so the note can only have come from the server.
        var prebuilt = new Config(config.DbPath + "2") { PrebuiltPath = $"http://{server.LocalEndpoint}/", PrebuiltVersion = "1" };
        using var copy = open(prebuilt);
        Assert.Equal("from afar", copy["a"]);
    }

    private static void fill(NotesDB db)
    {
        db.BeginTransaction();

        // The texts alone take 2000 times 21 characters, or 42,000, so all the damaged places lie
        // inside the file. One transaction spares a commit for each note.
        for (var i = 0; i < 2000; i++)
        {
            db[$"{i}"] = "a note of some length";
        }

        db.EndTransaction();
    }

    /// <summary>
    /// The caller has to dispose the result, since a database left open would keep its hold on the
    /// file.
    /// </summary>
    private NotesDB open(Config? config = null, int tableVersion = 1)
    {
        var db = new NotesDB(tableVersion);
        db.InitWithIntegrityCheck(config ?? this.config, useExclusiveMode: false, readOnly: false);
        return db;
    }

    private string?[] files() => [.. Directory.GetFiles(game.Host.DataFolder, "notes*").Select(Path.GetFileName).Order()];
}
