namespace vrk.core.settings.prefs;

/// <summary>Names a setting that is stored on this device. It can be used as if it were the setting itself.</summary>
public abstract class PrefDefinition : RevertableDefinition
{
    private protected PrefDefinition(string key, bool isAccountSetting)
    {
        if (string.IsNullOrEmpty(key))
        {
            throw new ArgumentException("Key cannot be empty.");
        }

        Key = key;
        IsAccountSetting = isAccountSetting;
    }

    public string Key { get; }

    /// <summary>Whether each account has a value of its own. The namespace plays no part then.</summary>
    public bool IsAccountSetting { get; }
}

/// <inheritdoc/>
public abstract class PrefDefinition<T>(
    string key, bool isAccountSetting, T defaultValue, StoredForm<T> form, ISetting<string>? namespaceSetting = null)
    : PrefDefinition(key, isAccountSetting), ISettingDefinition<T>, IRevertableSetting<T>
{
    private PrefSetting<T>? setting;

    public T Default => defaultValue;

    protected ISetting<string>? namespaceSetting { get; } = namespaceSetting;

    public static implicit operator T(PrefDefinition<T> definition) => definition.Get();

    public PrefSetting<T> Get() => setting ??= createSetting();

    public ISaveSettingRequest Set(T value) => Get().Set(value);

    public void SetWithoutSave(T value) => Get().SetWithoutSave(value);

    ISetting<T> ISettingDefinition<T>.Get() => Get();

    T ISetting<T>.Get() => Get().Get();

    protected sealed override IRevertableSetting get() => Get();

    protected virtual PrefSetting<T> createSetting() =>
        IsAccountSetting
            ? new AccountPrefSetting<T>(Key, Default, form, SimpleSettings.AccountPrefFormatter)
            : new PrefSetting<T>(Key, Default, form, namespaceSetting);
}
