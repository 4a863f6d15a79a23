using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.rewards.chests;

namespace vantrel.server.rewards;

/// <summary>Gives players what they have won, and has them see it once, now or at the next sign-in.</summary>
internal sealed class Rewards(LocalServer server)
{
    /// <summary>Gives a player back what they have paid for something that can't go on, since it can't be read any more.</summary>
    /// <param name="cause">By which the ledger knows what they have paid.</param>
    public void PayBack(Account account, string cause)
    {
        if (Ledger.PaidFor(account, cause).Select(static money => new VantrelCurrencyReward(money.Currency, money.Amount)).ToArray() is { Length: > 0 } paid)
        {
            Grant(account, $"{cause}, paid back", [new VantrelGenericRewards("tournaments.refund", "tournaments.refund.lost", paid)]);
        }
    }

    /// <summary>All is stored or nothing. The client hears of its wallet and collection first, then of the offers, in their order.</summary>
    /// <param name="account">Who gets it.</param>
    /// <param name="cause">Names the event, like "match" with its identifier. Granted again it changes nothing, and nobody hears of it twice.</param>
    /// <param name="offers">They never go out by themselves as well: clients would count them twice.</param>
    /// <param name="together">What else the feature notes with it. What it sends arrives ahead of the offers.</param>
    public Outcome Grant(Account account, string cause, IReadOnlyList<Offer> offers, Action? together = null)
    {
        offers = [.. offers.Select(offer => offer with { Rewards = [.. offer.Rewards.Select(prize => exchange(account, prize))] })];
        Reward[] rewards = [.. offers.SelectMany(static offer => offer.Rewards)];
        return server.Ledger.Enter(
            account,
            cause,
            $"Won: {string.Join(", ", offers.Select(static offer => offer.GetType().Name))}",
            [.. rewards.SelectMany(static reward => reward.ToChanges())],
            () =>
            {
                foreach (var chest in rewards.OfType<VantrelChestReward>().SelectMany(static reward => reward.Chests))
                {
                    server.Chests.Fill(account, chest);
                }

                together?.Invoke();

                foreach (var offer in offers)
                {
                    server.Notices.Send(account, offer);
                }
            });
    }

    /// <summary>Whoever has bought a portrait already that they win gets its price.</summary>
    private Reward exchange(Account account, Reward prize) =>
        prize is ArchetypeReward { Rewards: [var id] }
        && server.Cards.Set.Belongings.FirstOrDefault(one => one.ID == id) is { Kind: BelongingKind.Avatar, Price: { Unit: PriceUnit.Gold, Amount: var price } }
        && Ownership.Of(account, server.Cards).ContainsKey(id)
            ? new VantrelCurrencyReward(Currency.Gold, price)
            : prize;
}
