/*
 * Reads one belonging from each block: a heading with number, name and colours, then a line for
 * its kind, then lines for details. Read leads through it: thing makes the belonging from the
 * first two lines, and with returns a changed copy for each further one. A WordingException ends
 * only its own block and is blamed on the line reached, so a single run can report faults in
 * several blocks. Tiers are checked last, against all that was read.
 */
using System.Globalization;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>Reads what players own besides cards.</summary>
internal sealed class BelongingsReader(IReadOnlyDictionary<int, string> sets, CardNames cards, ContentSource source)
{
    /// <summary>
    /// These kinds carry a value in the same line: a set's name after "pack of ", what is opened
    /// after "entry to ", and the amount before " gems".
    /// </summary>
    private const string packOf = "pack of ";
    private const string entryTo = "entry to ";
    private const string heapOf = " gems";

    private static readonly Dictionary<string, BelongingKind> kinds = new()
    {
        ["avatar"] = BelongingKind.Avatar,
        ["deck picture"] = BelongingKind.DeckPicture,
        ["card back"] = BelongingKind.CardBack,
        ["playmat"] = BelongingKind.Playmat,
        ["totem"] = BelongingKind.Totem,
        ["emote"] = BelongingKind.Emote,
        ["chest"] = BelongingKind.Chest,
    };

    public Belonging[] Read(string file)
    {
        var found = new Dictionary<int, Belonging>();

        foreach (var block in source.BlocksOf(file).Where(block => !block.First.Text.StartsWith("Set ", StringComparison.Ordinal)))
        {
            // Moves along with the reading and must be set before each step that can throw, as the
            // catch blames whichever line it holds.
            var line = block.First;

            try
            {
                var heading = Heading.Read(line.Text);
                // If the block has only a heading, this is the default line, with number 0 and no
                // text. The empty kind is then refused by thing, and the catch blames the heading
                // instead.
                line = block.Lines.ElementAtOrDefault(1);
                var belonging = thing(heading, line.Text ?? "");

                foreach (var more in block.Lines.Skip(2))
                {
                    line = more;
                    belonging = with(belonging, more.Text);
                }

                // What follows concerns the belonging as a whole, so faults belong to its heading.
                line = block.First;
                Heading.RequireFlavor(heading.Name, belonging.Flavor);

                if (belonging is { Grows: true, Colors: [] })
                {
                    throw new WordingException($"{heading.Name} grows with a colour: \"(F)\" for one comes after its name.");
                }

                if (!found.TryAdd(heading.Number, belonging))
                {
                    throw new WordingException($"There is a {heading.Number} already.");
                }
            }
            catch (WordingException wrong)
            {
                source.Blame(line.Number == 0 ? block.First : line, wrong.Message);
            }
        }

        // Waits until all blocks are read, since a tier may name something further down. Only what
        // was read without a fault counts as found.
        foreach (var tier in found.Values.Where(one => one.Tier is { } tier && found.Values.All(other => other.Name != tier.Of)))
        {
            // The space after the number keeps 1 from matching the heading of 12.
            var block = source.BlocksOf(file).First(block => block.First.Text.StartsWith($"{tier.Number.Number} ", StringComparison.Ordinal));
            source.Blame(block.First, $"There is no \"{tier.Tier!.Value.Of}\" that could turn into it.");
        }

        return [.. found.Values];
    }

    private Belonging thing(Heading heading, string kind)
    {
        var number = new CardNumber(0, heading.Number);
        var set = 0;

        if (kind.StartsWith(packOf, StringComparison.Ordinal))
        {
            // An unknown name gives the default pair with key 0, so set stays 0 and the kind is
            // refused below.
            set = sets.FirstOrDefault(set => set.Value == kind[packOf.Length..]).Key;
        }

        // Only plain digits count: "300 gems" gives 300, while "-5 gems", "1,000 gems" or a number
        // too large for an int give 0 and are refused below.
        var gems = kind.EndsWith(heapOf, StringComparison.Ordinal)
            && int.TryParse(kind[..^heapOf.Length], NumberStyles.None, CultureInfo.InvariantCulture, out var some) ? some : 0;

        // A deck picture has the name of a card and takes its flavor from it, which a quoted line
        // can still replace. Other kinds start with an empty flavor.
        return new Belonging(number, heading.Name, kinds.TryGetValue(kind, out var known) ? known
            : set > 0 ? BelongingKind.Pack
            : gems > 0 ? BelongingKind.Gems
            : kind.StartsWith(entryTo, StringComparison.Ordinal) ? BelongingKind.Entry
            : throw new WordingException(
                $"\"{kind}\" is nothing that players own.{Nearest.Hint(kind, [.. kinds.Keys, .. sets.Values.Select(name => packOf + name)])}"))
        {
            ID = StableID.Of($"card {number}"),
            Colors = heading.Colors,
            Set = set,
            Amount = gems,
            Opens = kind.StartsWith(entryTo, StringComparison.Ordinal) ? kind[entryTo.Length..] : null,
            Shows = kind == "deck picture" ? cards.Find(heading.Name) : null,
            Flavor = kind == "deck picture" ? cards.Find(heading.Name)?.Flavor ?? "" : "",
            Picture = number.ToString(),
        };
    }

    /// <summary>
    /// The first case that fits wins. On an avatar "says" takes the whole value; elsewhere it needs
    /// two words, a kind and a key, or the line is refused. If a detail is given twice, the later
    /// line counts.
    /// </summary>
    private static Belonging with(Belonging belonging, string line) => (line, Option.Read(line)) switch
    {
        (['"', .. var flavor, '"'], _) => belonging with { Flavor = flavor },
        ("premium", _) => belonging with { IsPremium = true },
        (_, { Name: "id" } id) => belonging with { ID = id.AsID },
        (_, { Name: "picture" } picture) => belonging with { Picture = picture.Value },
        (_, { Name: "says" } saying) when belonging.Kind == BelongingKind.Avatar => belonging with { Saying = saying.Value },
        (_, { Name: "says" } phrase) when phrase.Value.Split(' ') is [var kind, var key] => belonging with { Phrase = (kind, key) },
        (_, { Name: "tier" } tier) => belonging with { Tier = tier.AsTier },
        (_, { Name: "ticket" } ticket) => belonging with { Ticket = ticket.Value },
        (_, { Name: "price" } price) => belonging with { Price = price.AsPrice },
        _ => throw new WordingException($"\"{line}\" says nothing about it."),
    };
}
