using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy;

/// <summary>Reads all figures of the economy, which stand in one file so that they can be weighed against each other.</summary>
internal sealed class EconomyReader() : ContentReader<Economy>("economy.txt")
{
    private const string beginning = "everybody begins with";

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

        foreach (var block in source.Blocks)
        {
            source.Read(block, lines, beginning);
        }

        return new Economy(changes);

        Action<Phrase> money(Currency currency) => words => changes.Add(new Money(currency, words.ExpectNumber()));
    }
}
