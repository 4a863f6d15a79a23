/*
 * Appends the account's ID to a preference key, so that "volume" becomes "volume.42" for account
 * 42; until an AccountProvider is found and initialized, the key stays bare.
 */
using vrk.core.account;

namespace vrk.core.settings.prefs;

/// <summary>Keeps the preferences of the account that is signed in.</summary>
public sealed class AccountPrefFormatter : IAccountPrefFormatter
{
    public bool Initialized => Finder.TryFind(out AccountProvider? provider) && provider.Initialized;

    public ulong Version => Finder.TryFind(out AccountProvider? provider) ? provider.Version : 0;

    public string AccountPrefKey(string baseKey) =>
        Finder.TryFind(out AccountProvider? provider) && provider.Initialized ? $"{baseKey}.{provider.Account.AccountID}" : baseKey;
}
