/*
 * Reads through to the source unless an override is set, and never writes to the source.
 */
namespace vrk.core.settings;

/// <summary>Another setting, whose value can be replaced in memory.</summary>
public sealed class OverridableSetting<T>(ISetting<T> source) : ISetting<T>
{
    private bool overridden;
    private T overrideValue = default!;
    private ulong version = 1;

    /// <summary>
    /// A sum, so a step on either side shows: 5 + 1 = 6, and 7 after an override.
    /// </summary>
    public ulong Version => source.Version + version;

    public static implicit operator T(OverridableSetting<T> setting) => setting.Get();

    public T Get() => overridden ? overrideValue : source.Get();

    public void SetOverride(T value)
    {
        (overridden, overrideValue) = (true, value);
        version++;
    }

    public void ClearOverride()
    {
        if (overridden)
        {
            overridden = false;
            version++;
        }
    }
}
