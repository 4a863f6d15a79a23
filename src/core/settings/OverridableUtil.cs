namespace vrk.core.settings;

public static class OverridableUtil
{
    /// <summary>Names the same setting, but with a value that can be replaced in memory.</summary>
    public static OverridableDefinition<T> WithOverride<T>(this ISettingDefinition<T> definition) => new(definition);
}
