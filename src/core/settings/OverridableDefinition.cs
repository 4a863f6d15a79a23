/*
 * Puts one overridable setting in front of another definition's setting, so that an override made
 * here reaches everyone who reads through this definition.
 */
namespace vrk.core.settings;

/// <inheritdoc cref="OverridableSetting{T}"/>
public sealed class OverridableDefinition<T>(ISettingDefinition<T> source) : ISettingDefinition<T>
{
    /// <summary>
    /// Asks the source for its setting at construction, not at the first Get.
    /// </summary>
    private readonly OverridableSetting<T> setting = new(source.Get());

    public static implicit operator T(OverridableDefinition<T> definition) => definition.setting;

    public static implicit operator OverridableSetting<T>(OverridableDefinition<T> definition) => definition.setting;

    public OverridableSetting<T> Get() => setting;

    ISetting<T> ISettingDefinition<T>.Get() => setting;

    public void SetOverride(T value) => setting.SetOverride(value);

    public void ClearOverride() => setting.ClearOverride();
}
