using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations;
using vantrel.server.economy;
using vantrel.server.economy.products;

namespace vantrel.server.runs;

/// <summary>The ways into runs that cost something. Whoever pays has their first cards before them at once.</summary>
internal sealed class RunEntries : ProductKind
{
    public override int Place => 20;

    public static Belonging EntryTo(RunMode mode, CardSet cards) => cards.Belongings.First(one => one.Kind == BelongingKind.Entry && one.Opens == mode.Name);

    public override IEnumerable<Product> For(Customer customer) => PickMode.AllOfThem.Select(mode =>
    {
        var entry = EntryTo(mode, customer.Set);
        var run = null as Run;
        return new Product(entry.ID, entry.Price!.Value.Amount, [])
        {
            Ticket = entry.Ticket switch { "forge" => Currency.ForgeTicket, "draft" => Currency.DraftTicket, _ => null },
            Together = () =>
            {
                if (customer.Server.Runs.Of(customer.Account, mode) is not null)
                {
                    throw new RefusedException("runs.running");
                }

                var content = customer.Server.Content;
                run = mode.Begin(customer.Account, content.Get<RunBook>(), content.Get<Edition>(), customer.Economy.Packs, customer.Server.Chance);
                Runs.Keep(customer.Account, mode, run);
            },
            News = () => mode.Tell(customer.Server, customer.Account, run!),
        };
    });
}
