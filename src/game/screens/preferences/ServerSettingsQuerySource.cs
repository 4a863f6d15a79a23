/*
 * Hands lookups of bool, int and float settings on to the shared Prefs, and keeps no state itself.
 */
using vrk.core.settings.serverSettings;

namespace vantrel.preferences;

/// <summary>Lets components of the scene find server settings by key.</summary>
public sealed class ServerSettingsQuerySource
    : Component, IServerSettingQuerySource<bool>, IServerSettingQuerySource<int>, IServerSettingQuerySource<float>
{
    /// <summary>
    /// These lookups differ only in return type, so they must be explicit and are reached through
    /// the interface.
    /// </summary>
    ServerSetting<bool> IServerSettingQuerySource<bool>.GetServerSettingByKey(int key) =>
        Prefs.Instance.GetBoolServerSettingByKey((VantrelServerSettingKey)key);

    ServerSetting<int> IServerSettingQuerySource<int>.GetServerSettingByKey(int key) =>
        Prefs.Instance.GetIntServerSettingByKey((VantrelServerSettingKey)key);

    /// <summary>
    /// Prefs is itself a source for floats, so the key stays an int.
    /// </summary>
    ServerSetting<float> IServerSettingQuerySource<float>.GetServerSettingByKey(int key) =>
        ((IServerSettingQuerySource<float>)Prefs.Instance).GetServerSettingByKey(key);
}
