/*
 * Reads the blocks of economy.txt into one Economy: what accounts begin with, card prices, chests
 * and the rules of a pack. Read tells the blocks apart by their first line and hands each to
 * source.Read with a table from a line's opening words to an action. The actions return nothing;
 * they write into captured local variables, so a result is complete only once source.Read has gone
 * through the block. Starting amounts, prices and chests gather over all blocks, while a later
 * pack block replaces the earlier one.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.rewards.chests;

namespace vantrel.server.economy;

/// <summary>Reads all figures of the economy, which stand in one file so that they can be weighed against each other.</summary>
internal sealed class EconomyReader() : ContentReader<Economy>("economy.txt")
{
    /// <summary>
    /// Each of these three both picks the block and is a key in that block's table, where its
    /// action does nothing because the heading holds no figure.
    /// </summary>
    private const string beginning = "everybody begins with";
    private const string singles = "single cards cost";
    private const string packs = "a pack holds";

    protected override Economy Read(ContentSource source)
    {
        var changes = new List<Change>();
        var lines = new Dictionary<string, Action<Phrase>>
        {
            [beginning] = _ => { },
            ["gold"] = money(Currency.Gold),
            ["gems"] = money(Currency.Gems),
            ["shards"] = money(Currency.Shards),
            ["forge tickets"] = money(Currency.ForgeTicket),
            ["draft tickets"] = money(Currency.DraftTicket),
            ["packs of each set"] = words =>
            {
                var amount = words.ExpectNumber();
                // Adds one change for each pack among the belongings, not one in all: with three
                // packs and the number 2, the list grows by three entries of 2 copies each, none
                // of which can be sold.
                changes.AddRange(source.Get<CardSet>().Belongings
                    .Where(belonging => belonging.Kind == BelongingKind.Pack)
                    .Select(pack => new Copies(pack.ID, amount, IsTradable: false)));
            },
        };

        var (prices, salePrices) = (new Dictionary<Rarity, int>(), new Dictionary<Rarity, int>());
        var priceLines = new Dictionary<string, Action<Phrase>>
        {
            [singles] = _ => { },
            ["common"] = price(Rarity.Common),
            ["uncommon"] = price(Rarity.Uncommon),
            ["rare"] = price(Rarity.Rare),
            ["legendary"] = price(Rarity.Legendary),
        };

        var chests = new Dictionary<Guid, Chest>();
        var pack = new PackRules(new Dictionary<Rarity, int>(), 0, 1, 1);

        foreach (var block in source.Blocks)
        {
            // Only the beginning is compared, since the chest's name follows on the same line; the
            // other headings must match as a whole.
            if (block.First.Text.StartsWith("chest ", StringComparison.Ordinal))
            {
                // A chest that couldn't be read is null and stays out; of two with the same ID the
                // later one counts.
                if (readChest(source, block) is { } chest)
                {
                    chests[chest.ID] = chest;
                }
            }
            else if (block.First.Text == packs)
            {
                pack = readPack(source, block);
            }
            else if (block.First.Text == singles)
            {
                source.Read(block, priceLines, singles, "common", "uncommon", "rare", "legendary");
            }
            else
            {
                // Whatever has none of the headings above is read as what everybody begins with.
                source.Read(block, lines, beginning);
            }
        }

        var economy = new Economy(changes, prices, salePrices, chests, pack);

        // Looked for only when nothing else is wrong, because a chest whose own block failed is
        // missing here too and would be blamed a second time.
        if (source is { Faults: [], Cause: null } && Array.Find(Economy.Metals, metal => economy.FindChest(metal) is null) is { } missing)
        {
            source.Blame(source.Blocks.First().First, $"There is no {missing} chest, and players win such ones.");
        }

        return economy;

        // Makes the action for one rarity. After "rare", the words "400 sold for 100" set its
        // price to 400 and its sale price to 100.
        Action<Phrase> price(Rarity rarity) => words =>
        {
            prices[rarity] = words.ExpectNumber();
            words.Expect("sold");
            words.Expect("for");
            salePrices[rarity] = words.ExpectNumber();

            // Equal prices pass: 100 sold for 100 is accepted, 100 sold for 101 is not.
            if (salePrices[rarity] > prices[rarity])
            {
                throw new WordingException("Whoever sells what he bought would gain by it.");
            }
        };

        Action<Phrase> money(Currency currency) => words => changes.Add(new Money(currency, words.ExpectNumber()));
    }

    private static PackRules readPack(ContentSource source, Block block)
    {
        // Holds no count of legends: PackRules.Draw puts them in the place of the rare cards, so a
        // pack without rare cards has none.
        var cards = new Dictionary<Rarity, int>();
        // These stay as they are for figures without a line; shards isn't among the names handed
        // to source.Read below.
        var (shards, oneIn, within) = (0, 1, 1);
        var lines = new Dictionary<string, Action<Phrase>>
        {
            [packs] = _ => { },
            ["common"] = words => cards[Rarity.Common] = words.ExpectNumber(),
            ["uncommon"] = words => cards[Rarity.Uncommon] = words.ExpectNumber(),
            ["rare"] = words => cards[Rarity.Rare] = words.ExpectNumber(),
            ["shards"] = words => shards = words.ExpectNumber(),
            ["legendary one in"] = words =>
            {
                // With 20, PackOpener draws a number from 0 to 19, and only 0 brings a legend.
                oneIn = words.ExpectNumber();
                words.Expect("and");
                words.Expect("within");
                // With 10, a legend is certain once nine packs in a row had none, so the tenth has
                // one at the latest.
                within = words.ExpectNumber();
            },
        };
        source.Read(block, lines, packs, "common", "uncommon", "rare", "legendary one in");
        return new PackRules(cards, shards, oneIn, within);
    }

    /// <returns>None if something is wrong with it.</returns>
    private static Chest? readChest(ContentSource source, Block block)
    {
        var chest = new Chest(Guid.Empty, "");
        var lines = new Dictionary<string, Action<Phrase>>
        {
            ["chest"] = words =>
            {
                var found = named(words);
                chest = chest with { ID = found.ID, Name = found.Name };
            },
            ["gold"] = words => chest = chest with { Gold = words.ExpectNumber() },
            ["card"] = words => chest = chest with
            {
                Card = words.AcceptOneOf(Rarities.Named.Keys) is { } rarity ? Rarities.Named[rarity] : throw words.Wrong("a rarity"),
            },
            ["pack"] = _ => chest = chest with { HasPack = true },
            ["one in"] = words =>
            {
                // The number comes first because the name takes the rest of the line: "one in 10
                // becomes" and a chest's name gives that chest's ID and 10.
                var oneIn = words.ExpectNumber();
                words.Expect("becomes");
                chest = chest with { Better = (named(words).ID, oneIn) };
            },
        };
        // The chest is looked at only after source.Read has run the actions, each of which put a
        // changed copy in its place.
        return source.Read(block, lines, "chest", "gold", "card") ? chest : null;

        Belonging named(Phrase words)
        {
            var name = words.ExpectRest("a chest");
            // Searches the card set's belongings, not the chests read so far, so a chest can
            // become one that stands further down. The name must match exactly; otherwise the
            // exception suggests a near one.
            var all = source.Get<CardSet>().Belongings.Where(belonging => belonging.Kind == BelongingKind.Chest).ToArray();
            return Array.Find(all, belonging => belonging.Name == name)
                ?? throw new WordingException($"There is no chest \"{name}\".{Nearest.Hint(name, all.Select(belonging => belonging.Name))}");
        }
    }
}
