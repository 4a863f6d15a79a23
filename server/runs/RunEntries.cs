/*
 * Sells the way into each pick mode as a product priced by its entry in the card set. Together
 * begins and keeps the run; News then tells the client of it. Both share one captured variable, so
 * News needs Together to have run first.
 */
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

    /// <summary>Each kind of run has its own.</summary>
    public override string? Part => null;

    /// <summary>
    /// Throws if no entry opens the mode, so a new PickMode needs one in the card set.
    /// </summary>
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
                var (server, content) = (customer.Server, customer.Server.Content);
                // Refuses before the factory runs if this mode's run is still kept, so that run
                // isn't overwritten.
                run = server.Runs.Begin(customer.Account, mode, () => mode.Begin(
                    customer.Account, content.Get<RunBook>(), content.Get<Edition>(), customer.Economy.Packs, server.Chance));
            },
            News = () => mode.Tell(customer.Server, customer.Account, run!),
        };
    });
}
