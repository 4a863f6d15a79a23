/*
 * Converts between enum values and the server's integers.
 */
namespace vrk.core.settings.serverSettings;

/// <summary>Is kept as the number of the value.</summary>
/// <inheritdoc/>
public sealed class EnumServerSettingDefinition<T>(int key, T defaultValue = default, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<T>(key, defaultValue, keyRegistry)
    where T : struct, Enum
{
    /// <summary>
    /// Numbers without a named member are not rejected; they come back as unnamed enum values.
    /// </summary>
    protected override T fromStorage(int stored) => (T)Enum.ToObject(typeof(T), stored);

    /// <summary>
    /// Throws OverflowException for values outside int.
    /// </summary>
    protected override int toStorage(T value) => Convert.ToInt32(value, System.Globalization.CultureInfo.InvariantCulture);
}
