namespace vrk.core.settings;

/// <summary>A value that is known when the program runs, for those who expect a setting.</summary>
public sealed class RuntimeSetting<T>(T val) : ISetting<T>
{
    public ulong Version => 1;

    public T Get() => val;
}
