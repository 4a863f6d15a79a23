/*
 * Loads card files from the assembly or from a folder and reads them into a CardSet. Both loaders
 * key the texts by relative path with forward slashes, so Read treats them alike. Read goes from
 * words to sets, rules, belongings and theme decks, and later readers build on what earlier ones
 * found. They share one list of faults, and Read returns a set only if it stays empty.
 */
using System.Reflection;

namespace vantrel.server.cards.files;

/// <summary>Reads a folder of card files.</summary>
internal static class CardFiles
{
    private const string words = "words.txt";
    private const string belongings = "belongings.txt";
    private const string sets = "sets/";
    private const string decks = "decks/";

    public static Dictionary<string, string> Shipped()
    {
        var assembly = Assembly.GetExecutingAssembly();
        // The prefix is cut off to give the same keys as a folder would: "cards/sets/one.txt"
        // becomes "sets/one.txt".
        return assembly.GetManifestResourceNames().Where(name => name.StartsWith("cards/", StringComparison.Ordinal)).ToDictionary(
            name => name["cards/".Length..].Replace('\\', '/'),
            name =>
            {
                using var reader = new StreamReader(assembly.GetManifestResourceStream(name)!);
                return reader.ReadToEnd();
            });
    }

    public static Dictionary<string, string> In(string folder) =>
        Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories)
            .ToDictionary(path => Path.GetRelativePath(folder, path).Replace('\\', '/'), File.ReadAllText);

    /// <exception cref="CardFilesException">Names all that is wrong in them.</exception>
    public static CardSet Read(IReadOnlyDictionary<string, string> files)
    {
        var faults = new List<CardFault>();
        // A missing file is read as an empty one.
        var known = new WordsReader(faults).Read(words, files.GetValueOrDefault(words, ""));
        var cards = new CardsReader(known, faults);

        // Ordinal order makes the reading independent of the dictionary's order and of the
        // machine's language.
        foreach (var file in files.Keys.Where(name => name.StartsWith(sets, StringComparison.Ordinal)).Order(StringComparer.Ordinal))
        {
            cards.Take(file, files[file]);
        }

        // Comes after the loop, so that every set file has been taken by then.
        cards.ReadRules();
        var owned = new BelongingsReader(cards.Sets, faults).Read(belongings, files.GetValueOrDefault(belongings, ""));
        var themeDecks = new List<ThemeDeck>();

        // A card with a fault would be missing in decks too, which says nothing new.
        if (faults.Count == 0)
        {
            var reader = new DecksReader(cards.Cards, faults);
            themeDecks.AddRange(files.Keys.Where(name => name.StartsWith(decks, StringComparison.Ordinal)).Order(StringComparer.Ordinal)
                .Select(file => reader.Read(file, files[file])).OfType<ThemeDeck>());
        }

        // Asked again because the decks may have added faults. Cards are sorted by set and then by
        // number, whichever file they came from.
        return faults.Count == 0
            ? new CardSet(known, cards.Sets, [.. cards.Cards.OrderBy(card => (card.Number.Set, card.Number.Number))], owned, themeDecks)
            : throw new CardFilesException(faults);
    }
}
