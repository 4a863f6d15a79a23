/*
 * Turns card files into Card records in two passes. Take runs once per file and keeps what the
 * heading and type line say as a card beside its block; ReadRules runs once after the last file,
 * reads the remaining lines and fills Cards. Numbers and names are remembered across files, so a
 * duplicate is found wherever it stands. The work on a block or line runs inside source.Check, so
 * that a WordingException counts as a fault there and reading goes on.
 */
using vantrel.server.cards.rules;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>
/// Reads the cards of all sets: first what they are, then their rules, since these name other cards.
/// </summary>
internal sealed class CardsReader(Words words, ContentSource source)
{
    private const string setMark = "Set ";

    private readonly List<(Card Card, Block Block)> read = [];
    private readonly Dictionary<string, Line> names = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<CardNumber> numbers = [];

    public SortedDictionary<int, string> Sets { get; } = [];

    public List<Card> Cards { get; } = [];

    public void Take(string file)
    {
        // Starts anew with each file, so cards need a set line in their own file; 0 means that
        // none has come yet.
        var set = 0;

        foreach (var block in source.BlocksOf(file))
        {
            source.Check(block.First, () =>
            {
                if (block.First.Text.StartsWith(setMark, StringComparison.Ordinal))
                {
                    // If SetOn throws, the number stays as it was, and the cards below count to
                    // the set before.
                    set = SetOn(block.First.Text, Sets);
                }
                else
                {
                    read.Add((card(set, block), block));
                }
            });
        }
    }

    /// <summary>Completes <see cref="Cards"/>.</summary>
    public void ReadRules()
    {
        // Tokens are handed over as the first pass left them, without the rules from their own
        // blocks. Their names cannot clash as keys, since duplicates never got into the list.
        var rules = new RulesReader(words, read.Select(pair => pair.Card).Where(card => card.Rarity == Rarity.Token).ToDictionary(card => card.Name));

        foreach (var (card, block) in read)
        {
            Cards.Add(withRules(card, block, rules));
        }
    }

    /// <summary>Reads "Set 1: First Light" and gives the number.</summary>
    public static int SetOn(string line, IDictionary<int, string> sets)
    {
        var phrase = new Phrase(line);
        phrase.Expect(setMark.TrimEnd());
        var number = phrase.ExpectNumber();
        phrase.Expect(":");
        // In "Set 1: First Light" the colon ends at 6, one more skips the space, and the name
        // starts at 7.
        return sets.TryAdd(number, line[(phrase.Last.End.Value + 1)..]) ? number : throw new WordingException($"Set {number} has begun before.");
    }

    private Card card(int set, Block block)
    {
        var heading = Heading.Read(block.First.Text);
        var number = new CardNumber(set, heading.Number);

        // Checked before the number is noted, so that a card without a set claims neither number
        // nor name.
        if (set == 0)
        {
            throw new WordingException("Cards need a set above them, like \"Set 1: First Light\".");
        }

        if (!numbers.Add(number))
        {
            throw new WordingException($"The set has a card {heading.Number} already.");
        }

        if (!names.TryAdd(heading.Name, block.First))
        {
            throw new WordingException($"There is a {heading.Name} already, on line {names[heading.Name].Number}.");
        }

        var type = null as TypeLine;
        var line = block.Lines.ElementAtOrDefault(1);
        // A block of one line gives the default Line with number 0 and null text; the fault is
        // then laid on the heading.
        source.Check(line.Number == 0 ? block.First : line, () => type = TypeLine.Read(line.Text ?? "", words));
        // A faulty type line does not lose the card: as a common unit it keeps its name known to
        // others, and its rules are still checked.
        type ??= new TypeLine(Rarity.Common, false, CardKind.Unit, 0, 0, []);

        // The ID is derived from the number, not the name, so renaming a card keeps it. An "id"
        // line replaces it in the second pass.
        return new Card(number, heading.Name, type.Kind, type.Rarity)
        {
            ID = StableID.Of($"card {number}"),
            Cost = heading.Cost,
            Influence = heading.Influence,
            Strength = type.Strength,
            Health = type.Health,
            IsFast = type.IsFast,
            Subtypes = type.Subtypes,
            Picture = number.ToString(),
        };
    }

    private Card withRules(Card card, Block block, RulesReader rules)
    {
        var abilities = new List<Ability>();
        // Spells, relics and sites need at least one line of rules; the other kinds may do
        // without.
        var hasRules = card.Kind is not (CardKind.Spell or CardKind.Relic or CardKind.Site);

        foreach (var line in block.Lines.Skip(2))
        {
            source.Check(line, () =>
            {
                if (line.Text is ['"', .. var flavor, '"'])
                {
                    card = card with { Flavor = flavor };
                }
                else if (Option.Read(line.Text) is { } option)
                {
                    card = option.Name switch
                    {
                        "id" => card with { ID = option.AsID },
                        "picture" => card with { Picture = option.Value },
                        _ => throw new WordingException($"A card has no {option.Name}."),
                    };
                }
                else
                {
                    // Set before the line is understood, so that a faulty rule is not reported as
                    // missing too.
                    hasRules = true;

                    // Null means that the line is no list of keywords, and it is then read as an
                    // ability. Keywords from several lines add up.
                    if (rules.KeywordsOn(line.Text) is { } keywords)
                    {
                        card = card with { Keywords = [.. card.Keywords, .. keywords] };
                    }
                    else
                    {
                        abilities.Add(rules.AbilityOn(line.Text, card.Kind));
                    }
                }
            });
        }

        source.Check(block.First, () =>
        {
            Heading.RequireFlavor(card.Name, card.Flavor);

            if (!hasRules)
            {
                throw new WordingException($"{card.Name} has no rules text.");
            }

            if (abilities.Count(static ability => ability.Every > 1) > 1)
            {
                throw new WordingException($"{card.Name} counts two things, and players see only one number.");
            }
        });
        return card with { Abilities = abilities };
    }
}
