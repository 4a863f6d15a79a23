/*
 * Reads runs/crucible.txt into a CrucibleBook, from which crucibles take their heroes, relics and
 * packs. The first line of a block gives its kind and name, and for heroes and packs cardsOf reads
 * the lines below it. Blocks and card lines are checked one by one, so that a mistake is tied to
 * the line in which it stands.
 */
using System.Globalization;
using vantrel.server.cards;
using vantrel.server.content;

namespace vantrel.server.runs.crucible;

/// <summary>Who leads a crucible, and what joins their deck.</summary>
internal sealed record CrucibleBook(IReadOnlyList<Bundle> Heroes, IReadOnlyList<Card> Relics, IReadOnlyList<Bundle> Packs);

/// <summary>Cards that come together.</summary>
/// <param name="Hero">Whose deck they are; none for a pack.</param>
internal sealed record Bundle(string Name, Card? Hero, IReadOnlyList<Card> Cards);

internal sealed class CrucibleReader() : ContentReader<CrucibleBook>("runs/crucible.txt")
{
    protected override CrucibleBook Read(ContentSource source)
    {
        var (heroes, relics, packs) = (new List<Bundle>(), new List<Card>(), new List<Bundle>());

        foreach (var block in source.Blocks)
        {
            source.Check(block.First, () =>
            {
                // Splits at the first space only, so names may have spaces themselves.
                var (kind, name) = block.First.Text.Split(' ', 2) is [var first, var rest] ? (first, rest) : (block.First.Text, "");
                var named = source.Get<CardSet>().Named;

                switch (kind)
                {
                    case "hero":
                        heroes.Add(new Bundle(name, named[name], cardsOf(source, block)));
                        break;
                    case "relic":
                        relics.Add(named[name]);
                        break;
                    case "pack":
                        // Unlike a hero or relic, a pack isn't named after a card. Its name goes
                        // into the key of the text that clients show.
                        packs.Add(new Bundle(name, null, cardsOf(source, block)));
                        break;
                    default:
                        throw new WordingException($"A crucible has a hero, a relic or a pack, but no \"{kind}\".");
                }
            });
        }

        // Fewer than 3 relics or packs couldn't fill an offer. After a fault this is skipped, as
        // the lists may be short only because of it.
        if (source.Faults.Count == 0 && source.Cause is null && (heroes.Count == 0 || relics.Count < Crucible.Choices || packs.Count < Crucible.Choices))
        {
            source.Blame(source.Blocks.First().First, $"Players choose among {Crucible.Choices} relics and {Crucible.Choices} packs.");
        }

        return new CrucibleBook(heroes, relics, packs);
    }

    private static Card[] cardsOf(ContentSource source, Block block)
    {
        var cards = new List<Card>();

        foreach (var line in block.Lines.Skip(1))
        {
            source.Check(line, () =>
            {
                // Only plain digits pass as the number, so "+4" and "-1" are refused. "4
                // Cinderling" adds that card four times, one entry for each copy.
                if (line.Text.Split(' ', 2) is not [var digits, var name]
                    || !int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var count))
                {
                    throw new WordingException($"\"{line.Text}\" is no card with its number of copies, like \"4 Cinderling\".");
                }

                cards.AddRange(Enumerable.Repeat(source.Get<CardSet>().Named[name], count));
            });
        }

        return [.. cards];
    }
}
