/*
 * Checks that preferences survive the way through their text file, and what happens when that file
 * is shared, torn, foreign or cannot be written. A test usually fills one Preferences, writes it
 * and opens a second one on the same path, because only a new instance shows what reached the
 * disk. Beside the file "p", the store keeps the state before the last write in "p.previous" and
 * puts unreadable content aside in "p.broken". Tests that expect log entries create a HeadlessGame
 * first and read them from its Log.
 */
using vrk.engine.storage;
using vrk.testing;

namespace vrk.engine.tests.storage;

public sealed class PreferencesTests
{
    /// <summary>
    /// The texts imitate the file's own syntax, with quotes, line ends and a whole "end" line, and
    /// so would break a format that did not escape them. The lone surrogates have no UTF-8 form; a
    /// plain encoder would turn them into replacement characters.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("plain")]
    [InlineData("\"quoted\" \\ \\n \\u0041 end\nint \"x\" 3\r\n\0\t\x7F")]
    [InlineData("Größe 卡牌 🂡 \uFEFF\u2028")]
    [InlineData("half a pair: \uD83C, the other: \uDCA1")]
    public void AnyText_ComesBackAsKeyAndValue(string text)
    {
        using var folder = new TempFolder();
        var written = new Preferences(folder["p"]);
        written.SetString(text, text);
        // The extremes of both number kinds must come back exactly, without rounding or overflow.
        written.SetInt("whole", int.MinValue);
        written.SetFloat("real", float.Epsilon);
        written.Write();

        var read = new Preferences(folder["p"]);

        Assert.Equal(text, read.GetString(text, "lost"));
        Assert.Equal((int.MinValue, float.Epsilon), (read.GetInt("whole"), read.GetFloat("real")));
    }

    [Fact]
    public void AKeyReadAsAnotherKind_GivesTheDefault()
    {
        using var folder = new TempFolder();
        var preferences = new Preferences(folder["p"]);
        preferences.SetInt("volume", 80);

        // An int is not converted: the float getter returns the given 0.5 and not 80. The key
        // still counts as present until it is deleted.
        Assert.Equal((0.5f, "?"), (preferences.GetFloat("volume", 0.5f), preferences.GetString("volume", "?")));
        Assert.True(preferences.Has("volume"));
        preferences.Delete("volume");
        Assert.Equal(7, preferences.GetInt("volume", 7));
    }

    [Fact]
    public void GamesThatShareAFile_LeaveEachOthersChangesInIt()
    {
        using var folder = new TempFolder();
        var first = new Preferences(folder["p"]);
        first.SetInt("volume", 80);
        first.SetString("language", "de");
        first.Write();
        // Both load the same state before either writes, so from here each holds values that the
        // other will make stale.
        var (one, other) = (new Preferences(folder["p"]), new Preferences(folder["p"]));

        one.SetInt("volume", 20);
        one.Write();
        other.Delete("language");
        other.SetString("deck", "Strong Coffee");
        other.Write();
        other.SetInt("volume", 50);
        other.Write();
        // This instance still remembers volume 20 and language "de" from earlier. Its write may
        // carry over only the new width, or it would undo the other's volume 50 and bring the
        // deleted language back.
        one.SetInt("width", 1280);
        one.Write();

        var read = new Preferences(folder["p"]);
        Assert.Equal((50, 1280, "Strong Coffee", false), (read.GetInt("volume"), read.GetInt("width"), read.GetString("deck"), read.Has("language")));
    }

    [Fact]
    public void FlushedChanges_ReachTheDiskByThemselves()
    {
        using var folder = new TempFolder();
        var preferences = new Preferences(folder["p"]);
        preferences.SetInt("a", 1);
        // Without a request this writes nothing, even though there is a change.
        preferences.WriteIfRequested();
        Assert.Empty(folder.Files);

        preferences.RequestFlush();
        preferences.WriteIfRequested();

        // The file need not exist yet when WriteIfRequested returns, so the test waits for it.
        Patience.WaitFor(() => File.Exists(folder["p"]));
    }

    [Fact]
    public void TheLastStateWins_HoweverWritesAndFramesFall()
    {
        using var folder = new TempFolder();
        var preferences = new Preferences(folder["p"]);
        // A million characters make each write slow, so that new frames can come while an earlier
        // state is still being written.
        preferences.SetString("ballast", new string('x', 1_000_000));

        for (var frame = 0; frame <= 200; frame++)
        {
            preferences.SetInt("frame", frame);
            preferences.RequestFlush();
            preferences.WriteIfRequested();
        }

        preferences.SetInt("never flushed", 1);
        // Write must also save what was never flushed, and no older state may land on top of it
        // afterwards: the file is read back right away and has to hold frame 200.
        preferences.Write();

        var read = new Preferences(folder["p"]);
        Assert.Equal((200, 1), (read.GetInt("frame"), read.GetInt("never flushed")));
    }

    [Fact]
    public void TornFile_IsNeverHalfRead()
    {
        using var game = new HeadlessGame();
        using var folder = new TempFolder();
        var preferences = new Preferences(folder["p"]);
        preferences.SetInt("a", 1);
        preferences.Write();
        preferences.SetInt("a", 23456);
        preferences.SetString("b", "new");
        // The second write moves the state with a = 1 to "p.previous", which is what a reader has
        // to fall back on below.
        preferences.Write();
        var whole = File.ReadAllBytes(folder["p"]);
        var previous = File.ReadAllBytes(folder["p.previous"]);

        // Tries every cut short of the whole file. A number such as 23456 cut to 234 would still
        // look valid, so a reader that trusted single lines could return a wrong value.
        for (var length = 0; length < whole.Length; length++)
        {
            // Both files are laid out anew in each round, because reading a torn file changes what
            // lies in the folder.
            File.WriteAllBytes(folder["p"], whole[..length]);
            File.WriteAllBytes(folder["p.previous"], previous);

            // Twice, for a program that was ended before it wrote the recovered ones.
            var read = new Preferences(folder["p"]);
            var readAgain = new Preferences(folder["p"]);

            Assert.Equal((1, false), (read.GetInt("a"), read.Has("b")));
            Assert.Equal((1, false), (readAgain.GetInt("a"), readAgain.Has("b")));
            Assert.Equal(whole[..length], File.ReadAllBytes(folder["p.broken"]));
            // One entry per round, although two instances read: the first reports the torn file
            // and the second has nothing more to report.
            Assert.Equal(length + 1, game.Log.Count);
        }
    }

    /// <summary>
    /// In turn: another format, another version number, a key given twice, a number too large for
    /// an int, and lines after the end. One such fault rejects the whole file, so even the valid
    /// "a" lines before it do not count.
    /// </summary>
    [Theory]
    [InlineData("{ \"json\": 1 }")]
    [InlineData("preferences 2\nend\n")]
    [InlineData("preferences 1\nint \"a\" 1\nint \"a\" 2\nend\n")]
    [InlineData("preferences 1\nint \"a\" 99999999999\nend\n")]
    [InlineData("preferences 1\nend\nint \"a\" 1\nend\n")]
    public void ForeignFile_IsPutAsideAndTheLogDoesNotQuoteIt(string content)
    {
        using var game = new HeadlessGame();
        using var folder = new TempFolder();
        File.WriteAllText(folder["p"], content);

        var preferences = new Preferences(folder["p"]);
        preferences.SetInt("b", 2);
        preferences.Write();

        Assert.False(preferences.Has("a"));
        Assert.Equal(content, File.ReadAllText(folder["p.broken"]));
        Assert.Equal(2, new Preferences(folder["p"]).GetInt("b"));
        Assert.DoesNotContain(content, Assert.Single(game.Log));
    }

    [Fact]
    public void FullDisk_IsLoggedOnceAndOvercome()
    {
        using var game = new HeadlessGame();
        using var folder = new TempFolder();
        // A plain file takes the place of the folder, so the folder cannot be created and writing
        // fails.
        File.WriteAllText(folder["data"], "where the folder should be");
        var preferences = new Preferences(Path.Combine(folder["data"], "p"));
        preferences.SetInt("a", 1);
        preferences.Write();
        // The second failure in a row adds no log entry.
        preferences.Write();
        Assert.Single(game.Log);

        File.Delete(folder["data"]);
        // With the obstacle gone the same instance writes the value that it kept through both
        // failures, and creates the folder itself.
        preferences.Write();

        Assert.Equal(1, new Preferences(Path.Combine(folder["data"], "p")).GetInt("a"));
    }

    [Fact]
    public void Files_AreReadableByTheUserOnly()
    {
        // File.GetUnixFileMode is not supported on Windows.
        if (OperatingSystem.IsWindows())
        {
            Assert.Skip("Rights come from the folder there.");

            return;
        }

        using var folder = new TempFolder();
        var preferences = new Preferences(folder["p"]);

        // The second round is needed to bring "p.previous" into being, whose rights are checked as
        // well.
        for (var i = 1; i <= 2; i++)
        {
            preferences.SetInt("a", i);
            preferences.Write();
        }

        Assert.Equal(["p", "p.previous"], folder.Files);

        foreach (var name in folder.Files)
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(folder[name]));
        }
    }
}
