namespace vrk.core.settings.serverSettings;

/// <summary>Sees to it that no two settings share a key.</summary>
public interface IUniqueKeyRegistry
{
    void registerKey(int key, ISettingDefinition definition);
}
