namespace vrk.core.settings.serverSettings;

/// <summary>Names a setting that the server keeps as the bits of a float.</summary>
public sealed class FloatServerSettingDefinition(int key, float defaultValue = 0, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<float>(key, defaultValue, keyRegistry)
{
    protected override float fromStorage(int stored) => BitConverter.Int32BitsToSingle(stored);

    protected override int toStorage(float value) => BitConverter.SingleToInt32Bits(value);
}
