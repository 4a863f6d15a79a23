/*
 * Reads runs/runs.txt into a RunBook, which holds the rules of runs by name and the people whom
 * players meet in them. Read sends each block that starts with "run " to readRun and any other to
 * readPerson, and both fill collections that Read has made. Mistakes are noted on the source with
 * the line they belong to. Runs and people are compared only after the last block, because they
 * may come in any order.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.texts;

namespace vantrel.server.runs;

internal sealed class RunsReader() : ContentReader<RunBook>("runs/runs.txt")
{
    protected override RunBook Read(ContentSource source)
    {
        var (runs, people) = (new Dictionary<string, RunRules>(), new List<Person>());

        foreach (var block in source.Blocks)
        {
            if (block.First.Text.StartsWith("run ", StringComparison.Ordinal))
            {
                readRun(source, block, runs);
            }
            else
            {
                readPerson(source, block, people);
            }
        }

        // A block that failed adds no person, so counting after a fault could bring a second,
        // misleading complaint. First() finds a block here, because a run in the dictionary must
        // have come from one.
        if (source.Faults.Count == 0 && source.Cause is null && runs.Values.Any(run => run.Opponents > people.Count))
        {
            source.Blame(source.Blocks.First().First, "There are fewer opponents than somebody can beat.");
        }

        return new RunBook(runs, people);
    }

    private static void readRun(ContentSource source, Block block, Dictionary<string, RunRules> runs)
    {
        // Sorted by wins. The entry for 0 wins is there from the start, without metals or packs,
        // so the file needs no line for it, and a line that names 0 replaces it.
        var (name, lives, chests) = ("", 0, new SortedDictionary<int, (IReadOnlyList<string> Metals, int Packs)> { [0] = ([], 0) });
        var stars = new List<IReadOnlyList<string>>();
        var lines = new Dictionary<string, Action<Phrase>>
        {
            ["run"] = words => name = words.ExpectRest("a name"),
            ["lives"] = words => lives = words.ExpectNumber(),
            ["wins"] = words =>
            {
                var wins = words.ExpectNumber();
                words.Expect("bring");
                var (found, packs) = (readChests(words), 0);

                while (words.Accept("pack"))
                {
                    packs++;
                }

                // "wins 3 bring silver pack pack" stores one metal and 2 packs under 3.
                chests[wins] = (found, packs);
            },
            ["another star brings"] = words => stars.Add(readChests(words)),
        };

        if (!source.Read(block, lines, "run", "lives", "wins"))
        {
            return;
        }

        // The keys are distinct, sorted and include 0, so the last equals the count less one only
        // when there is no gap. With 0, 1 and 3 the last is 3 but the count less one is 2. A gap
        // would shift the lists below, in which the position stands for the wins.
        if (chests.Keys.Last() != chests.Count - 1)
        {
            source.Blame(block.First, "A number of wins is missing.");
        }

        if (chests.Values.Any(static one => one.Packs > 0) && !PickMode.AllOfThem.Any(mode => mode.Name == name))
        {
            source.Blame(block.First, "Players read of packs only in runs in which they pick their cards.");
        }

        // Metals for stars follow those for wins in the same list, while packs are listed for wins
        // only. Wins from 0 to 3 and two stars make 6 entries of metals and 4 of packs.
        runs[name] = new RunRules(lives, [.. chests.Values.Select(static one => one.Metals), .. stars], [.. chests.Values.Select(static one => one.Packs)]);
    }

    /// <summary>Players open a chest at the end, and what else there is comes with it.</summary>
    private static List<string> readChests(Phrase words)
    {
        var metals = new List<string>();

        // Stops at the first word that is no metal, which is how "pack" can follow in a line about
        // wins.
        while (words.AcceptOneOf(Economy.Metals) is { } metal)
        {
            metals.Add(metal);
        }

        return metals.Count > 0 ? metals : throw words.Wrong("a metal, such as silver");
    }

    private static void readPerson(ContentSource source, Block block, List<Person> people)
    {
        var (name, portrait, deck) = ("", null as Belonging, null as ThemeDeck);
        var lines = new Dictionary<string, Action<Phrase>>
        {
            ["opponent"] = words => name = words.ExpectRest("a name"),
            ["portrait"] = words => portrait = find(
                words.ExpectRest("a portrait"), source.Get<CardSet>().Belongings.Where(one => one.Kind == BelongingKind.Avatar), one => one.Name),
            ["deck"] = words => deck = find(words.ExpectRest("a deck"), source.Get<CardSet>().Decks, one => one.Name),
        };

        // Asks for all three lines, and the portrait and the deck are taken as present below
        // because of it.
        if (source.Read(block, lines, lines.Keys))
        {
            var person = new Person(name, portrait!, deck!);
            people.Add(person);
            source.Check(block.First, () => source.Get<TextFiles>().Expect("runs", person.NameKey));
        }
    }

    /// <summary>
    /// Compares names exactly and takes the first that fits. Only reference types work here, since
    /// the default of a value type isn't null and would pass for a find.
    /// </summary>
    private static T find<T>(string name, IEnumerable<T> all, Func<T, string> nameOf) => all.FirstOrDefault(one => nameOf(one) == name)
        ?? throw new WordingException($"There is no \"{name}\".{Nearest.Hint(name, all.Select(nameOf))}");
}
