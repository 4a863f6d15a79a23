/*
 * Each class here maps one value type to the single int that the server keeps per key and back.
 * The base class passes both conversions to the setting's translator, so they must stay inverse to
 * each other, and changing one alters the meaning of values already stored.
 */
namespace vrk.core.settings.serverSettings;

/// <inheritdoc/>
public sealed class BoolServerSettingDefinition(int key, bool defaultValue = false, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<bool>(key, defaultValue, keyRegistry)
{
    protected override bool fromStorage(int stored) => stored != 0;

    protected override int toStorage(bool value) => value ? 1 : 0;
}

/// <inheritdoc/>
public sealed class IntServerSettingDefinition(int key, int defaultValue = 0, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<int>(key, defaultValue, keyRegistry)
{
    protected override int fromStorage(int stored) => stored;

    protected override int toStorage(int value) => value;
}

/// <summary>Names a setting that the server keeps as the bits of a float.</summary>
public sealed class FloatServerSettingDefinition(int key, float defaultValue = 0, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<float>(key, defaultValue, keyRegistry)
{
    /// <summary>
    /// Reinterprets the bits without rounding: 1.0 is kept as 1065353216, not as 1.
    /// </summary>
    protected override float fromStorage(int stored) => BitConverter.Int32BitsToSingle(stored);

    protected override int toStorage(float value) => BitConverter.SingleToInt32Bits(value);
}

/// <summary>Is kept as the number of the value.</summary>
/// <inheritdoc/>
public sealed class EnumServerSettingDefinition<T>(int key, T defaultValue = default, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<T>(key, defaultValue, keyRegistry)
    where T : struct, Enum
{
    /// <summary>
    /// A number that matches no member still becomes an enum value, so callers that switch on it
    /// need a default case.
    /// </summary>
    protected override T fromStorage(int stored) => (T)Enum.ToObject(typeof(T), stored);

    /// <summary>
    /// The conversion is checked, so a member beyond the range of int throws instead of being cut
    /// off.
    /// </summary>
    protected override int toStorage(T value) => Convert.ToInt32(value, System.Globalization.CultureInfo.InvariantCulture);
}
