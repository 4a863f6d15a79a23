/*
 * Builds a match from a line of words, plays it by deeds such as "Ann attacks Bear", and checks
 * the story told. The constructor turns each side into a PlayerSetup and begins the match with an
 * Onlookers as its witness. Begin hands each deed to TryDo, which passes open decisions until one
 * allows the answer that answerFor makes of the words; Do then passes on to the next main phase.
 * Names become entities by way of the options of the open decision. Expect reads Story, so it
 * comes after the deeds.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.text;
using vantrel.server.tests.matches.live;

namespace vantrel.server.tests.matches;

/// <summary>
/// A match that begins in the middle and is played by words, such as "Ann attacks with Bear and Ox" or "Ben plays Bolt on Bear".
/// Ann's turn has just begun, and both have all the power that they need. Whoever isn't named passes.
/// </summary>
internal sealed class PlayedMatch
{
    private static readonly string[] players = ["Ann", "Ben"];
    private static readonly string[] partsOfSides = ["hand", "void", "market", "deck", "health", "power"];
    private readonly CardSet cards;
    private readonly MatchText text;
    private readonly List<string> lines = [];
    private readonly Onlookers clients;

    /// <param name="sides">Ann's and Ben's, separated by a bar: "Bear with Sword, Ox; hand Bolt; power 2 Stone; health 3 | Fort".</param>
    public PlayedMatch(CardSet cards, string sides)
    {
        // Must come before sideOf, which looks up the named cards in this field.
        this.cards = cards;
        text = new MatchText(lines.Add) { ShowsNumbers = false };
        var both = sides.Split('|').Select(sideOf).ToArray();
        clients = new Onlookers(text);
        // Ann's seat goes first, and the fixed 1 in the place of the seed keeps runs alike, even
        // with cards that act at random.
        Match = Match.Begin(new MatchSetup(1, both[0], both[1], First: 0), clients);
    }

    public Match Match { get; }

    /// <summary>What Ann's and Ben's clients know.</summary>
    public IReadOnlyList<Mirror> Clients => clients.Clients;

    /// <inheritdoc cref="Onlookers.DescribeStack"/>
    public IEnumerable<string> DescribedStack => clients.DescribeStack(Match);

    /// <summary>All that has happened, then what both have.</summary>
    public string Story => string.Join('\n',
    [
        .. lines.Skip(1).Where(line => !line.StartsWith("\nTurn 1:", StringComparison.Ordinal)),
        text.Describe(Match, 0),
        text.Describe(Match, 1),
    ]);

    /// <summary>Cards for one purpose, each in a line such as "Hound | common unit 3/2 | Quickdraw | When it dies: Draw a card."</summary>
    public static CardSet CardsFrom(string lines)
    {
        var files = ContentFolder.Read(ContentFolder.Shipped).Where(file => file.Key == "cards/words.txt").ToDictionary();
        files["cards/sets/1.txt"] = "Set 1: Tests\n\n" + string.Join("\n\n", lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select((line, i) =>
        {
            var parts = line.Split(" | ");
            // A cost in the name is kept, as in "Riddle (1 PP)"; otherwise the kind decides, with
            // (F) for power and (1) for the rest.
            var cost = parts[0].EndsWith(')') ? "" : parts[1].Contains("power", StringComparison.Ordinal) ? "(F)" : "(1)";
            // If "Bear | common unit 2/2, Beast" is the second line, it becomes "2 Bear (1)",
            // "common unit 2/2, Beast" and the quoted line. Each rule gets a line of its own.
            return $"{i + 1} {parts[0]} {cost}\n{parts[1]}\n{string.Concat(parts[2..].Select(rule => rule + '\n'))}\"So it is.\"";
        }));
        return new ContentSet(files).Get<CardSet>();
    }

    /// <summary>Until the next thing to be decided.</summary>
    public PlayedMatch Begin(string deeds)
    {
        foreach (var deed in deeds.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            Assert.True(TryDo(deed), $"\"{deed}\" can't be done when {(open is null ? "the match is over" : $"{open.Question} is asked")}.\n\n{Story}");
        }

        return this;
    }

    /// <summary>Until the next main phase.</summary>
    public PlayedMatch Do(string deeds)
    {
        Begin(deeds);

        // Stops at a main phase, at a decision that can't be passed, or when the match is over and
        // open is null.
        while (open is { Question: not Question.Main, CanPass: true } decision)
        {
            Assert.True(Match.Answer(decision.Seat, Answer.Pass));
        }

        return this;
    }

    /// <summary>These must be told in this order. What comes after "never" must not be told there.</summary>
    public void Expect(string expected)
    {
        clients.Check(Match);
        var story = Story;
        var from = 0;
        var never = new List<string>();

        // The empty item added here stands for the end of the story, so that a closing "never" is
        // looked for in all that remains.
        foreach (var one in expected.Split(';', StringSplitOptions.TrimEntries).Append(""))
        {
            if (one.StartsWith("never ", StringComparison.Ordinal))
            {
                never.Add(one["never ".Length..]);
                continue;
            }

            var found = one == "" ? story.Length : story.IndexOf(one, from, StringComparison.Ordinal);
            // With "Bear dies; never Ox dies; Ben: 25 health" the words "Ox dies" are forbidden
            // just between the other two.
            var wrong = found < 0 ? one : never.Find(bad => story[from..found].Contains(bad, StringComparison.Ordinal));
            Assert.True(wrong is null, $"\"{wrong}\" is wrong:\n\n{story}\n\n./serve --match '{Match.Record}'");
            from = found + one.Length;
            never.Clear();
        }
    }

    private Decision? open => Match.DecisionOf(0) ?? Match.DecisionOf(1);

    /// <summary>Passes until it can be done, but for main phases.</summary>
    public bool TryDo(string deed)
    {
        var seat = Array.IndexOf(players, deed.Split(' ')[0]);

        // Passes made on the way stay made, even when the deed turns out to be impossible and
        // false is returned.
        while (open is { } decision)
        {
            if (decision.Seat == seat && answerFor(decision, deed) is { } answer && decision.Allows(answer))
            {
                return Match.Answer(seat, answer);
            }

            // Passing a main phase would move the turn on, so a deed for a later turn needs "Ann
            // passes" before it.
            if (!decision.CanPass || decision.Question == Question.Main)
            {
                return false;
            }

            Match.Answer(decision.Seat, Answer.Pass);
        }

        return false;
    }

    private Answer? answerFor(Decision decision, string deed)
    {
        var verb = deed.Split(' ')[1];
        var things = namesIn(deed[(deed.IndexOf(verb, StringComparison.Ordinal) + verb.Length)..]);

        // For "blocks" the names are pairs of attacker and blocker: in "Brawler Bear Brawler Bear"
        // those at 1 and 3 block, and the move at i gets the name at 2 * i as its target. "fights"
        // names the enemy first, so "Bear Hunter" is turned round to make Hunter the source; with
        // one name, the player fights with the relic weapon. Other verbs are read by the question
        // asked.
        return verb switch
        {
            "passes" => Answer.Pass,
            "attacks" => together(choose(decision, things, Act.Attack)),
            "blocks" => together(choose(decision, things.Where((_, i) => i % 2 == 1), Act.Block)
                .Select((move, i) => move with { Targets = entities(decision, [things[2 * i]]) })),
            "plays" => single(decision, Act.Play, things),
            "fights" when things.Count > 1 => single(decision, Act.Killer, [things[1], things[0]]),
            "fights" => single(decision, Act.RelicWeapon, [players[decision.Seat], .. things]),
            _ when decision.Question == Question.Color => new(new Move(Act.Color, decision.Source, (int)Enum.Parse<Color>(things[0]), [])),
            _ when decision.Question == Question.Plan =>
                decision.Options.Where(option => Match.CardOf(option.Source).Plans[option.Number].Text.Contains(things[0], StringComparison.Ordinal))
                    .Select(option => new Answer(new Move(Act.Plan, option.Source, option.Number, []))).FirstOrDefault(),
            _ => new(new Move(Act.Choose, decision.Options[0].Source, entities(decision, things).ToArray())),
        };
    }

    private static Answer? together(IEnumerable<Move> moves) => moves.ToArray() is { Length: > 0 } all ? new(all) : null;

    private Answer? single(Decision decision, Act act, IReadOnlyList<string> things) =>
        choose(decision, things.Take(1), act).FirstOrDefault() is { } move ? new(move with { Targets = entities(decision, things.Skip(1)) }) : null;

    /// <summary>A move for each name, if it is offered; several of the same name are taken in turn.</summary>
    private List<Move> choose(Decision decision, IEnumerable<string> names, Act act)
    {
        var sources = decision.Options.Where(option => option.Act == act).Select(option => option.Source).ToList();
        return [.. find(sources, names).Select(source => new Move(act, source))];
    }

    /// <summary>
    /// Gathers targets from the steps of all options, so a name can find an entity that this move
    /// doesn't offer; Allows judges that.
    /// </summary>
    private List<Entity> entities(Decision decision, IEnumerable<string> names) =>
        find([.. decision.Options.SelectMany(option => option.Steps).SelectMany(step => step.From).Distinct()], names);

    /// <summary>
    /// All or nothing: one name that isn't found empties the result, which keeps positions in line
    /// with the names. A card is taken once, so "Bear Bear" means two Bears, while a player can be
    /// named twice, as in "Duo Ben Ben".
    /// </summary>
    private List<Entity> find(List<Entity> among, IEnumerable<string> names)
    {
        var found = new List<Entity>();

        foreach (var name in names)
        {
            found.Add(among.Find(entity => entity.IsPlayer
                ? players[entity.Seat] == name
                : Match.CardOf(entity).Card.Name == name && !found.Contains(entity)));
        }

        return found.Contains(Entity.None) ? [] : found;
    }

    private List<string> namesIn(string words)
    {
        string[] known = [.. cards.Cards.Select(card => card.Name), .. players, .. Enum.GetNames<Color>(),
            .. cards.Cards.Where(card => card.Kind == CardKind.Site).SelectMany(site => site.Abilities).Select(plan => plan.Name!)];
        var names = new List<string>();

        for (var i = 0; i < words.Length; i++)
        {
            // The longest name wins where several begin at the same place. Letters that begin no
            // name are stepped over, so other words may stand between names.
            if (known.Where(name => string.CompareOrdinal(words, i, name, 0, name.Length) == 0).MaxBy(name => name.Length) is { } name)
            {
                names.Add(name);
                i += name.Length;
            }
        }

        return names;
    }

    private PlayerSetup sideOf(string words)
    {
        var all = Printings.Of(cards);
        Printed[] power = [.. cards.Cards.Where(card => card.Rarity == Rarity.Basic).SelectMany(card => Enumerable.Repeat(all[card.Number], 4))];
        // What the words leave out is filled in: 20 of the first basic card as the deck, so draws
        // are known beforehand, and four of each basic card as power, which makes 4 power in a set
        // with one basic card.
        var side = new PlayerSetup([.. Enumerable.Repeat(power[0], 20)]) { Power = power };

        foreach (var part in words.Split(';', StringSplitOptions.TrimEntries))
        {
            var kind = partsOfSides.FirstOrDefault(name => part.StartsWith(name + ' ', StringComparison.Ordinal)) ?? "";
            var value = part[kind.Length..].Trim();
            // "power 2 Stone" gives two of that card, while "power 2" takes the first two of the
            // usual ones. An empty part changes nothing, so "| Ox" gives Ann nothing in play.
            side = kind switch
            {
                "hand" => side with { Hand = pile(value) },
                "void" => side with { Void = pile(value) },
                "market" => side with { Market = pile(value) },
                "deck" => side with { Deck = pile(value) },
                "health" => side with { Health = int.Parse(value) },
                "power" when value.Split(' ', 2) is [var count, var name] => side with { Power = [.. Enumerable.Repeat(card(name), int.Parse(count))] },
                "power" => side with { Power = [.. power.Take(int.Parse(value))] },
                _ when value == "" => side,
                _ => side with { InPlay = [.. split(value).Select(group => group.Split(" with ").Select(card).ToArray())] },
            };
        }

        return side;

        // "deck nothing" makes an empty pile, where leaving the deck out would keep the 20 cards.
        Printed[] pile(string names) => names == "nothing" ? [] : [.. split(names).Select(card)];

        // Names can have commas themselves.
        IEnumerable<string> split(string names) => cards.Cards.Where(card => card.Name.Contains(',', StringComparison.Ordinal))
            .Aggregate(names, (text, card) => text.Replace(card.Name, card.Name.Replace(',', '~'), StringComparison.Ordinal))
            .Split(", ").Select(name => name.Replace('~', ','));

        Printed card(string name) => all[cards.Cards.Single(card => card.Name == name.Trim()).Number];
    }
}
