using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy;

/// <summary>Reads all figures of the economy, which stand in one file so that they can be weighed against each other.</summary>
internal sealed class EconomyReader() : ContentReader<Economy>("economy.txt")
{
    private const string beginning = "everybody begins with";
    private const string singles = "single cards cost";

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
                changes.AddRange(source.Get<CardSet>().Belongings
                    .Where(belonging => belonging.Kind == BelongingKind.Pack)
                    .Select(pack => new Copies(pack.ID, amount, IsTradable: false)));
            },
        };

        var prices = new Dictionary<Rarity, int>();
        var priceLines = new Dictionary<string, Action<Phrase>>
        {
            [singles] = _ => { },
            ["common"] = price(Rarity.Common),
            ["uncommon"] = price(Rarity.Uncommon),
            ["rare"] = price(Rarity.Rare),
            ["legendary"] = price(Rarity.Legendary),
        };

        foreach (var block in source.Blocks)
        {
            if (block.First.Text == singles)
            {
                source.Read(block, priceLines, singles, "common", "uncommon", "rare", "legendary");
            }
            else
            {
                source.Read(block, lines, beginning);
            }
        }

        return new Economy(changes, prices);

        Action<Phrase> price(Rarity rarity) => words => prices[rarity] = words.ExpectNumber();

        Action<Phrase> money(Currency currency) => words => changes.Add(new Money(currency, words.ExpectNumber()));
    }
}
