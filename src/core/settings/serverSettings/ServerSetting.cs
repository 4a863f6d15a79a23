using System.Diagnostics.CodeAnalysis;
using vrk.core.account;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings.serverSettings;

/// <summary>
/// A setting that the game server keeps for the player's account, so that it is the same on every device. While nobody is
/// signed in it can be neither read nor changed.
/// </summary>
public sealed class ServerSetting<T> : IRevertableSetting<T>
{
    private readonly int key;
    private readonly ServerSettingTranslator<T> storage;
    private readonly SettingCache<T> cache;

    /// <summary>Whose value the cache holds.</summary>
    private AccountID? cachedID;

    private SaveRequest? lastSave;

    public ServerSetting(int key, T defaultValue, ServerSettingTranslator<T> storage)
    {
        this.key = key;
        this.storage = storage;
        cache = new SettingCache<T>(loadFromStorage, defaultValue);
    }

    public ulong Version => current.Version;

    private SettingCache<T> current
    {
        get
        {
            var accountID = storage.GetAccountID();

            if (accountID != cachedID)
            {
                cachedID = accountID;
                lastSave = null;
                cache.Clear();
            }
            else if (lastSave is { Completed: true })
            {
                if (!lastSave.Success)
                {
                    // The player's choice stays, and saving it again is worth a try.
                    cache.ReadStored();
                }

                lastSave = null;
            }

            return cache;
        }
    }

    public static implicit operator T(ServerSetting<T> setting) => setting.Get();

    public T Get() => current.Value;

    public ISaveSettingRequest Set(T value)
    {
        SetWithoutSave(value);
        return Save();
    }

    public void SetWithoutSave(T value) => current.Change(value);

    public ISaveSettingRequest Delete()
    {
        DeleteWithoutSave();
        return Save();
    }

    public void DeleteWithoutSave() => current.Delete();

    public ISaveSettingRequest Save()
    {
        if (!current.DiffersFromStorage)
        {
            return SaveNoop.Done;
        }

        lastSave = cache.TempExists ? storage.Store(key, cache.Value) : storage.DeleteKey(key);
        cache.Commit();
        return lastSave;
    }

    public void Revert() => current.Revert();

    private bool loadFromStorage([MaybeNullWhen(false)] out T value) => storage.Load(key, out value);
}
