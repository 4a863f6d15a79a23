using System.Runtime.InteropServices;

namespace vrk.core.account;

/// <summary>
/// A static that belongs to the player, for what they would miss if they lost their session, or let somebody else play, and came back. It isn't written
/// down. While nobody is signed in, it is the last player's.
/// </summary>
/// <param name="make">Makes the value.</param>
public sealed class PerPlayer<T>(Func<T> make)
    where T : class
{
    private readonly PerGame<Kept> kept = new(static () => new Kept(), outlivesRestart: true);

    public T Value
    {
        get
        {
            var all = kept.Value;

            if (Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized)
            {
                all.Player = accounts.Account.AccountID;
            }

            return CollectionsMarshal.GetValueRefOrAddDefault(all.Values, all.Player, out _) ??= make();
        }
    }

    private sealed class Kept
    {
        public AccountID Player { get; set; } = new(Guid.Empty);

        public Dictionary<AccountID, T> Values { get; } = [];
    }
}
