/*
 * Keeps a bool in the server's integer: true is written as 1, and any number but 0 reads as true.
 */
namespace vrk.core.settings.serverSettings;

/// <inheritdoc/>
public sealed class BoolServerSettingDefinition(int key, bool defaultValue = false, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<bool>(key, defaultValue, keyRegistry)
{
    protected override bool fromStorage(int stored) => stored != 0;

    protected override int toStorage(bool value) => value ? 1 : 0;
}
