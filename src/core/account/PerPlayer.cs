namespace vrk.core.account;

/// <summary>
/// A static that belongs to the player, for what they would miss if they lost their session and came back. It isn't written down, and is forgotten once
/// somebody else signs in. While nobody is, it is still the last player's.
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
            var last = kept.Value;

            if (Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized && !accounts.Account.AccountID.Equals(last.Player))
            {
                (last.Player, last.Value) = (accounts.Account.AccountID, null);
            }

            return last.Value ??= make();
        }
    }

    private sealed class Kept
    {
        public AccountID? Player { get; set; }

        public T? Value { get; set; }
    }
}
