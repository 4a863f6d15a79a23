/*
 * Turns the script of guided matches into records, and gathers what is said in them under the keys
 * that clients look up. The blocks are taken in order: one that begins a match adds it to the
 * list, and each other one becomes a step of the latest match, so the order of the script decides
 * to which match a step belongs. Both kinds are read through tables of phrases, whose handlers
 * assign to local variables as they run. One dictionary of texts is handed down through all of
 * this and filled on the way.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;

namespace vantrel.server.campaigns.guided;

/// <summary>All matches through which players are guided.</summary>
internal sealed record GuidedMatches(IReadOnlyList<GuidedMatch> All)
{
    /// <summary>What is said in them, in English, by the keys that clients know.</summary>
    public IReadOnlyDictionary<string, string> Texts { get; init; } = new Dictionary<string, string>();
}

/// <summary>Reads them from scripts. A match begins with "match", and each step with "when".</summary>
internal sealed class GuidedMatchesReader() : ContentReader<GuidedMatches>("story/guided.txt")
{
    /// <summary>Who is held back more often has no match of their own.</summary>
    private const int mostHeldBack = 2;

    /// <summary>
    /// The space in front belongs to it: cut from "Gate Warden blocks", it leaves "Gate Warden", by
    /// which the card is then looked up.
    /// </summary>
    private const string blocks = " blocks";

    /// <summary>What the player can be asked, and how scripts call it.</summary>
    private static readonly Dictionary<string, Question> moments = new()
    {
        ["my turn"] = Question.Main, ["my block"] = Question.Block, ["my answer"] = Question.Response, ["my first hand"] = Question.Redraw,
    };

    /// <summary>What is no card, and how clients call it.</summary>
    private static readonly Dictionary<string, string> places = new()
    {
        ["the sun"] = "EndTurnButton", ["my health"] = "PlayersHealth", ["his health"] = "OpponentHealth", ["another hand"] = "RedrawButton",
        ["me"] = Subject.Me, ["him"] = Subject.Him, ["who can attack"] = Subject.Attacker,
    };

    /// <summary>What can be lit up, and the rule of the client that knows who that is.</summary>
    private static readonly Dictionary<string, string> lights = new() { ["all that fly"] = "Flying" };

    protected override GuidedMatches Read(ContentSource source)
    {
        var (matches, texts) = (new List<GuidedMatch>(), new Dictionary<string, string>());

        foreach (var block in source.Blocks)
        {
            if (block.First.Text.StartsWith("match ", StringComparison.Ordinal))
            {
                matches.Add(readMatch(source, block, texts));
            }
            else if (matches.Count == 0)
            {
                source.Blame(block.First, "A script begins with \"match\" and a name.");
            }
            else
            {
                var match = matches[^1];
                // The match is replaced by a copy with one more step. The step is read from the
                // match as it was before, because its number comes from the count of steps already
                // there.
                matches[^1] = match with { Steps = [.. match.Steps, readStep(source, block, match, texts)] };

                // Counted with the new step included, so with two allowed, the third that holds
                // something back is blamed.
                if (matches[^1].Steps.Count(static step => step.HoldsBack) == mostHeldBack + 1)
                {
                    source.Blame(block.First, $"Only {mostHeldBack} moves of a match are held back.");
                }
            }
        }

        return new GuidedMatches(matches) { Texts = texts };
    }

    private static GuidedMatch readMatch(ContentSource source, Block block, Dictionary<string, string> texts)
    {
        // What the handlers below fill in, beginning with what holds if the script is silent: the
        // first side begins, there are no first hands, and the seed is 7.
        var (name, mine, theirs, first, hands, seed) = ("", "", "", 0, false, 7);
        // The name and the setup come in only at the end, from the variables above. Handlers that
        // need the name, as for the words after a loss, take it from there and not from this
        // record.
        var match = new GuidedMatch("") { Setup = null!, Opponent = null! };

        source.Read(
            block,
            new Dictionary<string, Action<Phrase>>
            {
                ["match"] = words => name = words.ExpectRest("a name"),
                ["against"] = words => match = match with { Opponent = source.Get<CardSet>().AvatarNamed(words.ExpectRest("who is played against")) },
                ["mine"] = words => mine = words.ExpectRest("the player's side"),
                ["theirs"] = words => theirs = words.ExpectRest("the other side"),
                ["he begins"] = _ => first = 1,
                ["first hands"] = _ => hands = true,
                ["seed"] = words => seed = words.ExpectNumber(),
                ["overlooks"] = words => match = match with { Overlooks = words.ExpectNumber() },
                ["he attacks"] = _ => match = match with { Attacks = true },
                ["he blocks"] = _ => match = match with { Blocks = true },
                ["after a loss"] = words => match = match with { AfterLoss = readWords(words, $"{name}.again", texts) },
            },
            "match", "against", "mine", "theirs");

        // Starts with two empty sides, so there is a setup to return even if the records of the
        // sides can't be parsed.
        var setup = new MatchSetup((ulong)seed, new PlayerSetup([]), new PlayerSetup([]), first) { HasFirstHands = hands, HasGoodSecondHands = hands };
        source.Check(block.First, () =>
        {
            try
            {
                var cards = source.Get<CardSet>();
                // Both sides are parsed before the setup is assigned, so a mistake in either
                // leaves both empty.
                setup = setup with { One = PlayerSetup.Parse(mine, cards), Other = PlayerSetup.Parse(theirs, cards) };
            }
            catch (Exception wrong) when (wrong is ArgumentException or KeyNotFoundException)
            {
                // Only these two kinds of failure are put down to the wording of the script;
                // others go through as they are.
                throw new WordingException($"A side is no record of one with these cards: {wrong.Message}");
            }
        });

        return match with { Name = name, Setup = setup };
    }

    private static Step readStep(ContentSource source, Block block, GuidedMatch match, Dictionary<string, string> texts)
    {
        var step = new Step(Question.Main, null);
        // The second step of "First Steps" gets "First Steps.2", from which all keys of its words
        // are made. A step put in before others therefore changes the keys of those after it.
        var key = $"{match.Name}.{match.Steps.Count + 1}";

        var isRight = source.Read(
            block,
            new Dictionary<string, Action<Phrase>>
            {
                ["when"] = words =>
                {
                    var moment = words.AcceptOneOf(moments.Keys) ?? throw words.Wrong(string.Join(", ", moments.Keys));
                    // "my turn 3" fits the third turn only by its number; without one, the turn
                    // stays null.
                    step = step with { When = moments[moment], Turn = words.AcceptNumber(out var turn) ? turn : null };
                },
                ["read"] = words => step = step with { Read = [.. step.Read, readWords(words, $"{key}.read{step.Read.Count + 1}", texts)] },
                ["light up"] = words =>
                    step = step with { LitUp = lights[words.AcceptOneOf(lights.Keys) ?? throw words.Wrong(string.Join(", ", lights.Keys))] },
                ["he says"] = words => step = step with { Voice = readWords(words, $"{key}.voice", texts) },
                ["show"] = words =>
                {
                    // Split at the first quote, which has to come after something: Gate Warden
                    // "Look at him" gives the card's name and the words. The quotes stay on, since
                    // the words are read like all others, which must have them.
                    var (card, said) = words.ExpectRest("a card, and what is said of it") is var rest && rest.IndexOf('"') is > 0 and var quote
                        ? (rest[..quote].Trim(), rest[quote..])
                        : throw new WordingException("What is said of the card stands in quotes.");
                    step = step with { Shown = (readSubject(source, card), readWords(new Phrase(said), $"{key}.shown", texts)) };
                },
                ["say"] = words => step = step with { Say = readWords(words, $"{key}.say", texts) },
                ["point at"] = words =>
                {
                    var (what, aim) = readMove(source, words.ExpectRest("a card or a place"));
                    step = step with { Point = what, Aim = aim };
                },
                ["only"] = words =>
                {
                    var (what, target) = readMove(source, words.ExpectRest("a card"));
                    step = step with { Only = what, Target = target };
                },
                ["not yet"] = words => step = step with { Not = source.Get<CardSet>().Named[words.ExpectRest("a card")] },
                ["while"] = words =>
                {
                    var rest = words.ExpectRest("who blocks");
                    step = step with
                    {
                        Blocker = rest.EndsWith(blocks, StringComparison.Ordinal)
                            ? source.Get<CardSet>().Named[rest[..^blocks.Length]]
                            : throw new WordingException($"It ends with \"{blocks}\"."),
                    };
                },
                ["else"] = words => step = step with { Else = readWords(words, $"{key}.else", texts) },
            },
            "when");

        // A step with mistakes in its phrases is returned as far as it was read, without blaming
        // it also for what may be missing because of them.
        if (!isRight)
        {
            return step;
        }

        // Places have no card, and the advice holds back others only by the identifier of one.
        // With a place here, it would hold back nothing.
        if (step.Only is { Card: null })
        {
            source.Blame(block.First, "Only cards can be held back for others.");
        }

        // Both or neither: the advice takes the key of this reason whenever it holds something
        // back.
        if (step.HoldsBack != step.Else is not null)
        {
            source.Blame(block.First, "What is held back needs a reason, and only that: \"else\" goes with \"only\" or \"not yet\".");
        }

        return step;
    }

    private static Words readWords(Phrase words, string name, Dictionary<string, string> texts)
    {
        var text = words.ExpectRest("what is said, in quotes");

        // Three characters are the least, so a lone quote, which is first and last at once, is
        // refused, and so are quotes with nothing between them.
        if (text.Length < 3 || text[0] != '"' || text[^1] != '"')
        {
            throw new WordingException("What is said stands in quotes.");
        }

        // "First Steps.2.say" becomes "story.first-steps.2.say". Only the outer quotes are cut
        // off.
        var said = new Words($"story.{name.Replace(' ', '-').ToLowerInvariant()}", text[1..^1]);
        // Words whose keys come out the same replace the earlier ones, so names of matches must
        // differ in more than capitals, or a space for a hyphen.
        texts[said.Key] = said.Text;
        return said;
    }

    /// <param name="words">Such as "Spit of Flame > Gate Warden", or without a target.</param>
    private static (Subject What, Subject? Target) readMove(ContentSource source, string words)
    {
        var move = words.Split('>', StringSplitOptions.TrimEntries);
        return (readSubject(source, move[0]), move.Length > 1 ? readSubject(source, move[1]) : null);
    }

    /// <summary>
    /// Places go first, so a card with the name of one can't be reached from a script.
    /// </summary>
    private static Subject readSubject(ContentSource source, string name) =>
        places.TryGetValue(name, out var place) ? new Subject(null, place) : new Subject(source.Get<CardSet>().Named[name]);
}
