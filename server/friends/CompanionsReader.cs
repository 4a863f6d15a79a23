/*
 * Turns each block of a source into a Companion and gathers them in the CompanionSet that
 * Companions looks through. Every block gets a table of handlers by opening words, which fill
 * local variables; the Companion is built from these afterwards. Decks are looked up in the
 * CardSet, by exact name.
 */
using vantrel.server.cards;
using vantrel.server.content;

namespace vantrel.server.friends;

/// <summary>Reads the friends whom the computer plays, a file for each.</summary>
internal sealed class CompanionsReader() : ContentReader<CompanionSet>("friends/")
{
    /// <summary>
    /// CompanionTalk.Answer and Companions.Visit compare with these same strings, so a new deed
    /// needs a branch in Answer to do more than talk.
    /// </summary>
    private static readonly string[] deeds = ["shares", "challenges"];

    protected override CompanionSet Read(ContentSource source)
    {
        var all = new List<Companion>();

        foreach (var block in source.Blocks)
        {
            var (name, deck, comesLater, hasBounty) = ("", null as ThemeDeck, false, false);
            // Numbers are weights, not percentages: with online 3 and away 1, Companions draws
            // "Online" three times in four.
            var habits = new List<(string, int)>();
            var hears = new List<(string[], string)>();
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["friend"] = words => name = words.ExpectRest("a name"),
                ["deck"] = words =>
                {
                    var wanted = words.ExpectRest("a deck");
                    deck = source.Get<CardSet>().Decks.FirstOrDefault(one => one.Name == wanted)
                        ?? throw new WordingException($"There is no deck \"{wanted}\".");
                },
                ["online"] = words => habits.Add(("Online", words.ExpectNumber())),
                ["away"] = words => habits.Add(("Away", words.ExpectNumber())),
                ["playing"] = words => habits.Add(("InGame", words.ExpectNumber())),
                ["comes after a match"] = _ => comesLater = true,
                ["has a bounty"] = _ => hasBounty = true,
                ["hears"] = words =>
                {
                    // "deck, list: shares" gives "deck, list" and "shares"; a second colon makes
                    // three parts and is refused.
                    if (words.ExpectRest("words").Split(':', StringSplitOptions.TrimEntries) is not [var said, var deed] || !deeds.Contains(deed))
                    {
                        throw new WordingException("It goes on like \"deck, list: shares\" or \"play, again: challenges\".");
                    }

                    // Order matters, as Answer takes the first entry with a matching word.
                    hears.Add((said.Split(',', StringSplitOptions.TrimEntries), deed));
                },
            };

            if (source.Read(block, lines, "friend", "deck") && deck is not null)
            {
                all.Add(new Companion(name) { Deck = deck, Habits = habits, ComesLater = comesLater, HasBounty = hasBounty, Hears = hears });
            }
        }

        return new CompanionSet(all);
    }
}

internal sealed record CompanionSet(IReadOnlyList<Companion> All);
