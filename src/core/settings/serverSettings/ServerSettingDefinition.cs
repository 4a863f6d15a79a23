/*
 * Ties an integer key to a ServerSetting that is created on first use and then reused for every
 * read and change. Subclasses supply only the conversion between their type and the stored int.
 */
namespace vrk.core.settings.serverSettings;

/// <summary>Names a setting that the game server keeps for the player's account. It can be used as if it were the setting itself.</summary>
public abstract class ServerSettingDefinition : RevertableDefinition
{
    private protected ServerSettingDefinition(int key, IUniqueKeyRegistry? keyRegistry)
    {
        // Key is not assigned yet, so a registry must rely on the argument. If it throws, the
        // definition is not constructed.
        keyRegistry?.registerKey(key, this);
        Key = key;
    }

    public int Key { get; }
}

/// <inheritdoc/>
public abstract class ServerSettingDefinition<T>(int key, T defaultValue, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition(key, keyRegistry), ISettingDefinition<T>, IRevertableSetting<T>
{
    private ServerSetting<T>? setting;

    public T Default => defaultValue;

    public static implicit operator T(ServerSettingDefinition<T> definition) => definition.Get();

    /// <summary>
    /// The storage is looked up once, at first use, and stays with the setting from then on.
    /// </summary>
    public ServerSetting<T> Get() =>
        setting ??= new ServerSetting<T>(Key, Default, new ServerSettingTranslator<T>(ServerSettingStorage.Find(), fromStorage, toStorage));

    public ISaveSettingRequest Set(T value) => Get().Set(value);

    public void SetWithoutSave(T value) => Get().SetWithoutSave(value);

    ISetting<T> ISettingDefinition<T>.Get() => Get();

    /// <summary>
    /// The first Get gives the setting, the second its value.
    /// </summary>
    T ISetting<T>.Get() => Get().Get();

    protected sealed override IRevertableSetting get() => Get();

    protected abstract T fromStorage(int stored);

    protected abstract int toStorage(T value);
}
