/*
 * Gives a test a temporary folder of card texts that it may change without touching shared files.
 * The constructor writes one word list, one set and one deck, and Settings points a server at
 * them. A test makes its changes through Write and Replace, and Dispose deletes the folder with
 * all that is in it.
 */
namespace vantrel.server.tests;

/// <summary>A few card files of their own, for tests that change them.</summary>
internal sealed class CardFolder : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("cards").FullName;

    public CardFolder()
    {
        Write("words.txt", """
            Keywords

            Flying: Only flying units can block it.
            Taunt (BattleSkillH): One must block it.

            Subtypes

            Bird, Spell
            """);
        Write("sets/one.txt", """
            Set 1: One

            1 Stone of Fire (F)
            basic power
            "Warm."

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
        Write("decks/one.txt", """
            Kites (F)
            price 100 gold
            picture Red Kite
            "Up."
            4 Red Kite
            """);
    }

    public LocalServerSettings Settings => new() { CardsFolder = folder };

    public void Write(string file, string text)
    {
        var path = Path.Combine(folder, file);
        // File.WriteAllText makes no folders, so that of "sets/one.txt" has to be there first.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Replace(string file, string old, string changed)
    {
        var path = Path.Combine(folder, file);
        var text = File.ReadAllText(path);
        // Without this check a misspelt text would leave the file as it was, and the test would go
        // on with unchanged cards.
        Assert.Contains(old, text);
        File.WriteAllText(path, text.Replace(old, changed));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
