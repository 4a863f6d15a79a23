using System.Diagnostics.CodeAnalysis;
using vrk.core.account;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings.serverSettings;

/// <summary>Lets a setting of any type be kept as a number.</summary>
public sealed class ServerSettingTranslator<T>
{
    private readonly ServerSettingStorage storage;
    private readonly Func<int, T> fromStorage;
    private readonly Func<T, int> toStorage;

    public ServerSettingTranslator(ServerSettingStorage? storage, Func<int, T> fromStorage, Func<T, int> toStorage)
    {
        this.storage = storage.Exists() ? storage : throw new ArgumentNullException(nameof(storage));
        this.fromStorage = fromStorage ?? throw new ArgumentNullException(nameof(fromStorage));
        this.toStorage = toStorage ?? throw new ArgumentNullException(nameof(toStorage));
    }

    /// <inheritdoc cref="ServerSettingStorage.GetAccountID"/>
    public AccountID? GetAccountID() => storage.GetAccountID();

    public bool Load(int key, [MaybeNullWhen(false)] out T value)
    {
        var found = storage.Get(key, out var stored);
        value = found ? fromStorage(stored) : default;
        return found;
    }

    public SaveRequest Store(int key, T value) => save(new SaveOne(key, toStorage(value)));

    public SaveRequest DeleteKey(int key) => save(new DeleteOne(key));

    private SaveRequest save(SaveRequest request)
    {
        storage.Save(request);
        return request;
    }
}
