namespace vrk.core.settings;

/// <summary>A setting with the same value in every copy of this build.</summary>
public sealed class ConstantSetting<T>(T value) : ISetting<T>
{
    public ulong Version => 1;

    public static implicit operator T(ConstantSetting<T> setting) => setting.Get();

    public T Get() => value;
}
