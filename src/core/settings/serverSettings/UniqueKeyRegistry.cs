using System.Globalization;

namespace vrk.core.settings.serverSettings;

/// <inheritdoc/>
/// <remarks>Players are spared the check.</remarks>
public sealed class UniqueKeyRegistry : IUniqueKeyRegistry
{
    private readonly Dictionary<int, ISettingDefinition> registeredKeys = [];

    public void registerKey(int key, ISettingDefinition definition)
    {
        var facts = Engine.Current.Host.Machine.Facts;

        if ((facts.IsDevelopmentBuild || facts.IsEditor) && !registeredKeys.TryAdd(key, definition))
        {
            throw new ArgumentException(string.Create(
                CultureInfo.InvariantCulture,
                $"Multiple AccountSettings registered to key {key}: {registeredKeys[key]}, {definition}"));
        }
    }
}
