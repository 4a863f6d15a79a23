using vantrel.server.accounts;
using vantrel.server.economy.ledger;
using vantrel.server.sessions;

namespace vantrel.server.conversations.wallet;

/// <summary>Asks how much the player has of every currency.</summary>
internal sealed class GetWallet : Request
{
    /// <remarks>Nothing is entered in between, so that the client hears of each change either here or later.</remarks>
    protected override void Answer(Session session, Account account) => account.Database.Together(() => session.Send(
        new CurrentWallet(Ledger.BalancesOf(account).ToDictionary(balance => (int)balance.Key, balance => balance.Value))));
}

/// <param name="Balances">By the currencies' numbers, also those of which the player has nothing.</param>
internal sealed record CurrentWallet(Dictionary<int, int> Balances);

/// <param name="Balances">What the player has now of the currencies that have changed.</param>
internal sealed record CurrencyChanged(Dictionary<int, int> Balances);
