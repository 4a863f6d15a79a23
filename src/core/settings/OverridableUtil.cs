namespace vrk.core.settings;

/// <summary>Has settings take other values for a while.</summary>
public static class OverridableUtil
{
    /// <summary>Names the same setting, but with a value that can be replaced in memory.</summary>
    public static OverridableDefinition<T> WithOverride<T>(this ISettingDefinition<T> definition) => new(definition);
}
