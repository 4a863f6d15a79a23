/*
 * Fills dictionaries of keywords, game terms and subtypes, along with the texts that clients look
 * up by key and the lists of IDs by context. Read goes through the lines in order: a line that is
 * a section's name chooses the handler for the lines after it, and the handler stores what it
 * finds in the fields. These are handed to Words at the end, so an instance is good for one file.
 */
using System.Text.RegularExpressions;
using vantrel.server.cards.rules;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>Reads the file that names and explains the words of the cards, section by section.</summary>
internal sealed partial class WordsReader(ContentSource source)
{
    private readonly OrderedDictionary<string, Keyword> keywords = new(StringComparer.OrdinalIgnoreCase);
    private readonly OrderedDictionary<string, GameTerm> terms = new(StringComparer.OrdinalIgnoreCase);
    private readonly OrderedDictionary<string, Subtype> subtypes = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, List<string>> contexts = [];
    private readonly OrderedDictionary<string, string> texts = [];

    public Words Read(string file)
    {
        // Lives outside both loops, so a section goes on across blocks until the next name.
        Action<Line>? section = null;

        foreach (var block in source.BlocksOf(file))
        {
            foreach (var line in block.Lines)
            {
                source.Check(line, () =>
                {
                    if (sectionNamed(line.Text) is { } named)
                    {
                        section = named;
                    }
                    else
                    {
                        (section ?? throw new WordingException($"\"{line.Text}\" stands in no section."))(line);
                    }
                });
            }
        }

        return new Words(keywords, terms, subtypes)
        {
            Contexts = contexts.ToDictionary(context => context.Key, context => context.Value.ToArray()),
            Texts = texts,
        };
    }

    /// <summary>
    /// The name must match exactly, capitals included; null means an ordinary line. Statuses and
    /// suppressed effects leave only texts and contexts, no entry in a dictionary.
    /// </summary>
    private Action<Line>? sectionNamed(string name) => name switch
    {
        "Battle skills" => line => keyword(line, "keywords", "battleskills"),
        "Keywords" => line => keyword(line, "keywords"),
        "Game terms" => gameTerm,
        "Statuses" => line => explain(line, "statuses"),
        "Suppressed effects" => line => explain(line, "suppresseffects"),
        "Subtypes" => subtypesOf,
        _ => null,
    };

    private void keyword(Line line, params ReadOnlySpan<string> into)
    {
        // "Warcry.multi" is what the client asks for where there are several, "Revenge.unit" what it asks for on units.
        if (line.Text.Split(['.', ':'], 3) is [var known, var variant, var explanation] && !variant.StartsWith(' '))
        {
            // The plain keyword has to stand above its variants, since their keys are built from
            // its ID.
            var single = keywords.GetValueOrDefault(known) ?? throw new WordingException($"\"{known}\" is not explained before.");
            // For "Warcry.multi: ..." the title is "Warcry {0}", with room for a number or the
            // like to be filled in; other variants are titled with the bare name.
            var title = variant == "multi" ? known + " {0}" : known;
            texts[$"{nameKey("Keywords", single.ID)}.{variant}"] = known + " {0}";
            texts[$"{explanationKey(single.ID)}.{variant}"] = titled(title, explanation.Trim());
            return;
        }

        var (name, id) = explain(line, into);
        texts[nameKey("Keywords", id)] = name;
        add(keywords, name, new Keyword(id, name));
        KeywordsOfCards.Expect(name);
    }

    private void gameTerm(Line line)
    {
        var (name, id) = explain(line, "gameterms");
        add(terms, name, new GameTerm(id, name));
    }

    private void subtypesOf(Line line)
    {
        foreach (var entry in line.Text.Split(", "))
        {
            // Two subtypes that have a text together.
            if (entry.Split(' ') is [var first, var second] && !second.StartsWith('('))
            {
                // "First Second" is stored under the key ending in "FirstSecond" and makes no new
                // subtype.
                texts[$"enum.vantrel.enums.specialtypes.{first}{second}"] = entry;
                continue;
            }

            // Here the brackets hold the plural, not an ID: "Wolf (Wolves)" gives "Wolves", while
            // a bare "Unicorn" gives "Unicorns".
            var (name, plural) = nameAndID(entry, entry + "s");
            texts[nameKey("Subtypes", name)] = name;
            context("subtypes").Add(name);
            add(subtypes, name, new Subtype(name, plural));
        }
    }

    /// <summary>Takes over "Name (ID): explanation"; a word can do without the latter two.</summary>
    private (string Name, string ID) explain(Line line, params ReadOnlySpan<string> into)
    {
        // Only the first ": " parts the line, so the explanation may contain more of them.
        var parts = line.Text.Split(": ", 2);
        // Without brackets the ID is the name with its spaces taken out, so "First Light" would
        // become "FirstLight".
        var (name, id) = nameAndID(parts[0], parts[0].Replace(" ", "", StringComparison.Ordinal));

        if (parts is [_, var explanation])
        {
            texts[explanationKey(id)] = titled(name, explanation);
        }

        // The ID is listed even if the word has no explanation.
        foreach (var purpose in into)
        {
            context(purpose).Add(id);
        }

        return (name, id);
    }

    /// <summary>
    /// A missing list is created and stored in the same step, so the caller can add to what it
    /// gets.
    /// </summary>
    private List<string> context(string name) => contexts.TryGetValue(name, out var known) ? known : contexts[name] = [];

    /// <summary>
    /// The dictionaries ignore case, so two words that differ only in capitals count as the same.
    /// </summary>
    private static void add<T>(OrderedDictionary<string, T> words, string name, T word)
    {
        if (!words.TryAdd(name, word))
        {
            throw new WordingException($"\"{name}\" stands here twice.");
        }
    }

    /// <summary>
    /// The last pair of brackets at the end of the text is taken; a text without one gets the usual
    /// value.
    /// </summary>
    private static (string Name, string Other) nameAndID(string text, string usual) =>
        inBrackets().Match(text) is { Success: true } both ? (both.Groups[1].Value, both.Groups[2].Value) : (text, usual);

    private static string nameKey(string kind, string id) => $"enum.vantrel.enums.{kind}.{id}";

    /// <summary>Clients show this text alone, so that it also says what it explains.</summary>
    private static string titled(string name, string explanation) => $"<b>{name}</b>\n{explanation}";

    private static string explanationKey(string id) => $"hanger.gameterms.{id}.description";

    [GeneratedRegex(@"^(.+) \((.+)\)$")]
    private static partial Regex inBrackets();
}
