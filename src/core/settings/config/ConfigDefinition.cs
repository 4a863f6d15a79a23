using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace vrk.core.settings.config;

/// <summary>
/// Names a value in the configuration that ships with the program, and says what it is if that lacks it. It can be used as if
/// it were the setting itself.
/// </summary>
public abstract class ConfigDefinition : ISettingDefinition, ISessionWritableSetting
{
    private static readonly PerGame<StrongBox<IVersionedConfig?>> defaultConfig = new(static () => new(), outlivesRestart: true);

    private protected ConfigDefinition(string key)
    {
        config = defaultConfig.Value.Value ?? throw new ArgumentNullException(nameof(config), "There is no configuration yet.");
        Key = key;
    }

    public string Key { get; }

    public ulong Version => getGeneric().Version;

    protected IVersionedConfig config { get; }

    /// <summary>Gives all definitions that are made from now on their configuration. Only the first call counts.</summary>
    public static void InitializeDefaultConfig(string contents) => install(new VersionedConfig(contents));

    /// <inheritdoc cref="InitializeDefaultConfig(string)"/>
    public static void InitializeDefaultConfig(string folder, string filename) => install(new VersionedConfig(folder, filename));

    public void DeleteWithoutSave() => getGeneric().DeleteWithoutSave();

    ISetting ISettingDefinition.Get() => getGeneric();

    object? ISetting.Get() => getGeneric().Get();

    void ISessionWritableSetting.SetWithoutSave(object? value) => getGeneric().SetWithoutSave(value);

    protected abstract ISessionWritableSetting getGeneric();

    private static void install(IVersionedConfig config) => defaultConfig.Value.Value ??= config;
}

/// <inheritdoc/>
public abstract class ConfigDefinition<T> : ConfigDefinition, ISettingDefinition<T>
{
    private readonly ConfigSetting<T> setting;

    protected ConfigDefinition(string key, T defaultValue)
        : base(key)
    {
        Default = defaultValue;
        setting = new ConfigSetting<T>(key, defaultValue, load);
    }

    public T Default { get; }

    /// <summary>Whether the configuration says anything usable.</summary>
    public bool IsConfigured => load(Key, out _);

    public static implicit operator ConfigSetting<T>(ConfigDefinition<T> definition) => definition.setting;

    public static implicit operator T(ConfigDefinition<T> definition) => definition.setting;

    public ConfigSetting<T> Get() => setting;

    public void SetWithoutSave(T value) => setting.SetWithoutSave(value);

    ISetting<T> ISettingDefinition<T>.Get() => setting;

    protected sealed override ISessionWritableSetting getGeneric() => setting;

    /// <returns>Whether the text says a value of the type.</returns>
    protected abstract bool convert(string text, [MaybeNullWhen(false)] out T value);

    private bool load(string key, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        return config.Get(key, out var text) && convert(text, out value);
    }
}
