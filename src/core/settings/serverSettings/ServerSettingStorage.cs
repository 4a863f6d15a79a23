using System.Collections.Concurrent;
using vrk.core.account;
using vrk.core.data;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings.serverSettings;

/// <summary>The way to the settings that the game server keeps for the player's account.</summary>
public abstract class ServerSettingStorage : DataProvider
{
    private readonly ConcurrentQueue<SaveRequest> pendingSaves = [];

    /// <summary>Who was signed in when it was last looked at, for requests from other threads.</summary>
    private volatile AccountID? accountID;

    /// <summary>How many changes nobody has begun to save.</summary>
    public int PendingSaves => pendingSaves.Count;

    /// <summary>The scene's storage, if it has one.</summary>
    public static ServerSettingStorage? Find() => Finder.TryFind<ServerSettingStorage>();

    /// <returns>Whether the account has a value for the key. Without an account it is an error.</returns>
    public bool Get(int key, out int value) => settings().TryGetValue(key, out value);

    /// <summary>Copies all settings of the account into a map.</summary>
    public void GetAll(IDictionary<int, int> map) => settings().GetAll(map);

    /// <summary>Has a change saved soon, for the account that is signed in now. For every thread.</summary>
    public void Save(SaveRequest request)
    {
        request.AccountID = accountID;
        pendingSaves.Enqueue(request);
    }

    /// <inheritdoc cref="Save(SaveRequest)"/>
    public void Save(int key, int value) => Save(new SaveOne(key, value));

    /// <summary>Whose settings these are; null while nobody is signed in.</summary>
    public AccountID? GetAccountID() =>
        accountID = Finder.TryFind(out AccountProvider? provider) && provider.Initialized ? provider.Account.AccountID : null;

    /// <summary>Appends the changes that wait to a list, in their order.</summary>
    protected void drainQueue(List<SaveRequest> requests)
    {
        while (pendingSaves.TryDequeue(out var request))
        {
            requests.Add(request);
        }
    }

    private static ServerSettingsData settings() =>
        Finder.TryFind(out AccountProvider? provider) && provider.Initialized
            ? provider.Account.GetOne<ServerSettingsData>()
            : throw new InvalidOperationException("AccountSettings not available.");
}
