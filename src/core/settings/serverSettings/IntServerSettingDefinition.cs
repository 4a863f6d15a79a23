/*
 * Passes the server's integer through unchanged in both directions, since int is already the form
 * in which settings are stored.
 */
namespace vrk.core.settings.serverSettings;

/// <inheritdoc/>
public sealed class IntServerSettingDefinition(int key, int defaultValue = 0, IUniqueKeyRegistry? keyRegistry = null)
    : ServerSettingDefinition<int>(key, defaultValue, keyRegistry)
{
    protected override int fromStorage(int stored) => stored;

    protected override int toStorage(int value) => value;
}
