using vantrel.store.wallet;
using vrk.core.data;

namespace vantrel.tournaments.entry;

/// <summary>What the player has agreed to pay for a tournament, for the screens on which they still choose something for it.</summary>
public sealed class EntryPrice(CurrencyTypes currency, int amount) : DataComponent
{
    public CurrencyTypes Currency => currency;

    public int Amount => amount;
}
