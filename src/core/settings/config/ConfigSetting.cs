/*
 * Answers with the session's override if there is one, otherwise with what the load delegate
 * finds, otherwise with the default. The configuration is asked again on each Get, and a value
 * that differs from the last one seen marks the setting dirty.
 */
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.settings.config;

/// <summary>A value from a configuration, which can be replaced for as long as the program runs.</summary>
public sealed class ConfigSetting<T>(string key, T defaultValue, ConfigSetting<T>.Load load) : VersionedModel, ISessionWritableSetting<T>
{
    private static readonly EqualityComparer<T> comparer = EqualityComparer<T>.Default;

    private bool cached;
    private T cachedValue = default!;
    private bool sessionAltered;
    private T sessionAlteredValue = default!;

    /// <returns>Whether the configuration has something usable.</returns>
    public delegate bool Load(string key, [MaybeNullWhen(false)] out T value);

    public override ulong Version
    {
        get
        {
            // Changes in the configuration are noticed only inside Get, so it must run before the
            // version is read.
            Get();
            return base.Version;
        }
    }

    public static implicit operator T(ConfigSetting<T> setting) => setting.Get();

    public T Get()
    {
        if (sessionAltered)
        {
            return sessionAlteredValue;
        }

        var value = load(key, out var loaded) ? loaded : defaultValue;

        // The first load has nothing to compare with and so is no change.
        if (cached && !comparer.Equals(value, cachedValue))
        {
            markDirty();
        }

        (cached, cachedValue) = (true, value);
        return value;
    }

    public void SetWithoutSave(T value)
    {
        // A first override counts even if it equals the configured value, because it hides later
        // changes there; repeating the same override does nothing.
        if (!sessionAltered || !comparer.Equals(value, sessionAlteredValue))
        {
            (sessionAltered, sessionAlteredValue) = (true, value);
            markDirty();
        }
    }

    public void DeleteWithoutSave()
    {
        if (sessionAltered)
        {
            sessionAltered = false;
            markDirty();
        }
    }
}
