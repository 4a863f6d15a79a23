using System.Collections;
using vrk.core.account;
using vrk.core.account.messages;

namespace vrk.core.settings.serverSettings.save;

/// <summary>
/// Gives the account these settings, and waits until the game server has answered or the account is gone. A server that has
/// them already is not asked.
/// </summary>
public sealed class SaveAccountSettings(AccountProvider accountProvider, IEnumerable<KeyValuePair<int, int>> newValue) : Command
{
    private readonly Dictionary<int, int> newValue = new(newValue);

    /// <summary>Whether the server has exactly these settings now.</summary>
    public bool Success { get; private set; }

    protected override IEnumerator execute()
    {
        var account = accountProvider.Account;
        var settings = account.GetOne<ServerSettingsData>();
        Success = matches(settings);

        if (Success)
        {
            yield break;
        }

        var version = settings.Version;
        SessionProvider.Find().Write(new SetAccountSettings(newValue));

        while (isSignedIn(account) && settings.Version == version)
        {
            yield return null;
        }

        Success = isSignedIn(account) && matches(settings);
    }

    private bool isSignedIn(AccountComponent account) =>
        accountProvider.Exists() && accountProvider.Initialized && accountProvider.Account == account;

    private bool matches(ServerSettingsData settings)
    {
        var present = new Dictionary<int, int>();
        settings.GetAll(present);
        return present.Count == newValue.Count && !newValue.Except(present).Any();
    }
}
