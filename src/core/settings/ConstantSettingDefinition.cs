/*
 * Holds one constant setting, made together with the definition, so that both Get methods and the
 * conversions all rest on the same instance and its fixed value.
 */
namespace vrk.core.settings;

/// <inheritdoc cref="ConstantSetting{T}"/>
public sealed class ConstantSettingDefinition<T>(T value) : ISettingDefinition<T>
{
    private readonly ConstantSetting<T> setting = new(value);

    public static implicit operator T(ConstantSettingDefinition<T> definition) => definition.setting;

    public static implicit operator ConstantSetting<T>(ConstantSettingDefinition<T> definition) => definition.setting;

    public ConstantSetting<T> Get() => setting;

    ISetting<T> ISettingDefinition<T>.Get() => setting;
}
