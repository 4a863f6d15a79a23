/*
 * Copies the shipped content into a temporary folder and adds a small set and a deck that uses one
 * of its cards. Settings makes a server read the copy, so a test can write, replace or delete
 * files while the shipped ones stay as they are. Dispose deletes the copy.
 */
using vantrel.server.content;
using vrk.testing;

namespace vantrel.server.tests;

/// <summary>The shipped content files with a few cards more, for tests that change them.</summary>
internal sealed class ContentCopy : IDisposable
{
    public const string Cards = "cards/sets/test.txt";

    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public ContentCopy()
    {
        foreach (var (file, text) in ContentFolder.Read(Repository.Content))
        {
            Write(file, text);
        }

        Write(Cards, """
            Set 9: One

            2 Red Kite (2 F)
            common unit 2/1, Bird
            Flying
            When it dies: Play a 1/1 Egg.
            "Tied to nothing."

            3 Spark (1 F)
            common fast spell
            Deal 2 damage to any target.
            "Ouch."

            901 Egg
            token unit 1/1, Bird
            "Give it time."
            """);
        Write("cards/decks/test.txt", """
            Kites (F)
            picture Red Kite
            "Up."
            4 Red Kite
            """);
    }

    public LocalServerSettings Settings => new() { ContentFolder = folder };

    public void Write(string file, string text)
    {
        var path = Path.Combine(folder, file);
        // The copied files lie in folders of their own, which File.WriteAllText does not make.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Replace(string file, string old, string changed)
    {
        var path = Path.Combine(folder, file);
        var text = File.ReadAllText(path);
        // The shipped texts can change, so a test fails here if what it wants to replace is no
        // longer there.
        Assert.Contains(old, text);
        // Every occurrence changes, not just the first.
        File.WriteAllText(path, text.Replace(old, changed));
    }

    public void Delete(string file) => File.Delete(Path.Combine(folder, file));

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
