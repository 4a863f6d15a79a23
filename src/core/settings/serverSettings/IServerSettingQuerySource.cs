namespace vrk.core.settings.serverSettings;

/// <summary>Finds server settings by key, for components that content files give a key.</summary>
public interface IServerSettingQuerySource<T>
{
    ServerSetting<T> GetServerSettingByKey(int key);
}
