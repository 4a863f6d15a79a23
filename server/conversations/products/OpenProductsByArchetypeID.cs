/*
 * Opens one pack of the given kind and tells the client what was in it. If Open returns null, only
 * a failure is sent. Otherwise the contents go out first, and the store's schema follows if
 * opening changed whether a legend comes next.
 */
using vantrel.server.accounts;
using vantrel.server.conversations.collection;
using vantrel.server.conversations.store;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.products;

/// <summary>The player tears a pack open.</summary>
internal sealed class OpenProductsByArchetypeID : Request
{
    public required Guid ArchetypeID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        // Has to be read before Open, which can change it; afterwards there would be nothing left
        // to compare with.
        var wasSure = session.Server.Packs.IsLegendNext(account);

        if (session.Server.Packs.Open(account, ArchetypeID, session) is not { } contents)
        {
            session.Send(new ProductsOpenedFailure("packopening.gone"));
            return;
        }

        session.Send(new ProductsOpened(
            account.ID, [.. contents.Cards.SelectMany(Item.Of)], [new Item(ArchetypeID, contents.WasTradable)],
            new() { ["shards"] = contents.Shards, ["notificationID"] = contents.NoticeID }));

        if (wasSure != session.Server.Packs.IsLegendNext(account))
        {
            session.Send(StoreSchema.For(session.Server, account));
        }
    }
}

internal sealed record ProductsOpenedFailure(LocalizableText Error);
