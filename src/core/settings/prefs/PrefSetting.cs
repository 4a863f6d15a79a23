using System.Diagnostics.CodeAnalysis;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings.prefs;

/// <summary>
/// A setting on this device. It is stored under its key, with a dot and the namespace behind it if there is one, and only
/// when a change makes a difference there.
/// </summary>
public class PrefSetting<T> : IRevertableSetting<T>
{
    private static readonly RuntimeSetting<string> noNamespace = new("");

    private readonly StoredForm<T> form;
    private readonly ISetting<string> namespaceSetting;
    private readonly SettingCache<T> cache;
    private ulong formedFor;

    public PrefSetting(string key, T defaultValue, StoredForm<T> form, ISetting<string>? namespaceSetting = null)
    {
        this.key = key;
        this.form = form;
        this.namespaceSetting = namespaceSetting ?? noNamespace;
        cache = new SettingCache<T>(loadFromStorage, defaultValue);
    }

    public ulong Version => current.Version + namespaceSetting.Version;

    protected string key { get; }

    /// <summary>Where the value is stored at the moment.</summary>
    protected string storageKey { get; private set; } = "";

    /// <summary>Another number whenever the value may be stored elsewhere. What lies there is read then.</summary>
    protected virtual ulong keyVersion => namespaceSetting.Version;

    /// <summary>Whether there is a value besides the default.</summary>
    protected bool exists => current.TempExists;

    private SettingCache<T> current
    {
        get
        {
            var version = keyVersion;

            if (storageKey.Length == 0 || version != formedFor)
            {
                (storageKey, formedFor) = (formKey(), version);
                cache.Clear();
            }

            return cache;
        }
    }

    public static implicit operator T(PrefSetting<T> setting) => setting.Get();

    public virtual T Get() => current.Value;

    public ISaveSettingRequest Set(T value)
    {
        SetWithoutSave(value);
        return Save();
    }

    public virtual void SetWithoutSave(T value) => current.Change(value);

    public ISaveSettingRequest Delete()
    {
        DeleteWithoutSave();
        return Save();
    }

    public virtual void DeleteWithoutSave() => current.Delete();

    public ISaveSettingRequest Save()
    {
        if (current.DiffersFromStorage)
        {
            if (cache.TempExists)
            {
                form.Set(storageKey, cache.Value);
            }
            else
            {
                form.Delete(storageKey);
            }

            cache.Commit();
        }

        return SaveNoop.Done;
    }

    public void Revert() => current.Revert();

    protected virtual string formKey() => namespaceSetting.Get() is { Length: > 0 } name ? $"{key}.{name}" : key;

    private bool loadFromStorage([MaybeNullWhen(false)] out T value) => form.TryGet(storageKey, out value);
}
