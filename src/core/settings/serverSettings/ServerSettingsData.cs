using vrk.core.attributes;

namespace vrk.core.settings.serverSettings;

/// <summary>The settings that the game server keeps for an account, as numbers by key.</summary>
public sealed class ServerSettingsData(Attribute<Dictionary<int, int>> attribute) : DataComponent, IVersionedModel
{
    public ulong Version => attribute.Version;

    public bool TryGetValue(int key, out int value)
    {
        value = 0;
        return attribute.Value is { } settings && settings.TryGetValue(key, out value);
    }

    /// <summary>Copies all settings into a map.</summary>
    public void GetAll(IDictionary<int, int> map)
    {
        foreach (var (key, value) in attribute.Value ?? [])
        {
            map[key] = value;
        }
    }
}
