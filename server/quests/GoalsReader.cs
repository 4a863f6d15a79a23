/*
 * Turns each block of the quest file into a goal, then adds one goal for every deck that is not a
 * starter. The lines of a block may each replace the goal read so far, and only a block that
 * passes the reader's check is kept. The resulting list keeps its order, which decides the deck
 * that a player's quests bring next.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.quests.counting;
using vantrel.server.rewards;
using vantrel.server.texts;

namespace vantrel.server.quests;

/// <summary>Every quest that there can be, those with ready-made decks included.</summary>
internal sealed record Goals(IReadOnlyList<Goal> Quests)
{
    /// <summary>
    /// Two quests of the same name share an ID, and building this throws.
    /// </summary>
    private readonly Dictionary<Guid, Goal> byID = Quests.ToDictionary(goal => goal.ID);

    /// <summary>None if the content has no such quest any more.</summary>
    public Goal? Find(Guid id) => byID.GetValueOrDefault(id);
}

/// <summary>Reads the quests.</summary>
internal sealed class GoalsReader() : ContentReader<Goals>("quests.txt")
{
    /// <summary>How many matches somebody has to play for a deck.</summary>
    private const int matchesForDeck = 5;

    protected override Goals Read(ContentSource source)
    {
        var goals = new List<Goal>();

        foreach (var block in source.Blocks)
        {
            var goal = new Goal("", 0);
            // An ID is computed from the name on construction, and "with" would copy the old one.
            // So "quest" builds a new goal and carries over what other lines have set.
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["quest"] = words => goal = new Goal(words.ExpectRest("a name"), goal.Needed)
                {
                    Counts = goal.Counts,
                    Prize = goal.Prize,
                    Place = goal.Place,
                    Beginner = goal.Beginner,
                    Cards = goal.Cards,
                },
                ["count"] = words =>
                {
                    Func<Card, bool>? cards = null;
                    words.GoesOn(() => words.Accept("cards") && (cards = counting.Cards.ReadKind(words)) is not null);
                    // Initialisers run in this order, so the counter takes its words before the
                    // number is read.
                    goal = goal with { Counts = Counter.Read(words), Cards = cards, Needed = words.ExpectNumber() };
                },
                ["in"] = words =>
                {
                    var place = words.AcceptOneOf(Enum.GetNames<Place>()) ?? throw words.Wrong($"a kind of run: {string.Join(", ", Enum.GetNames<Place>())}");
                    goal = goal with { Place = Enum.Parse<Place>(place) };
                },
                ["reward"] = words => goal = goal with { Prize = Prize.Read(words, source) },
                ["beginner"] = words => goal = goal with { Beginner = words.ExpectNumber() },
            };

            if (source.Read(block, lines, "quest", "count", "reward"))
            {
                goals.Add(goal);
                source.Check(block.First, () => source.Get<TextFiles>().Expect("quests", goal.TextKey));
            }
        }

        // Each match counts 1, whatever its result: after four the quest stands at 4 of 5, and the
        // fifth completes it. Prize stays null, as Deck takes its place.
        goals.AddRange(source.Get<CardSet>().Decks.Where(static deck => !deck.IsStarter).Select(static deck =>
            new Goal($"deck {deck.Name}", matchesForDeck) { Counts = static _ => 1, Deck = deck }));
        return new Goals(goals);
    }
}
