/*
 * Gives the SQLite layer the path of the texts database and the prebuilt file and version that
 * come with the client.
 */
using vantrel.preferences;
using vantrel.startup;
using vrk.core.application;
using vrk.core.fileio;
using vrk.core.sqlite;

namespace vantrel.localization;

/// <summary>Where the texts are kept. Each namespace of the settings has texts of its own.</summary>
public sealed class VantrelLocalizationDatabaseConfig : IDatabaseConfig
{
    public int SchemaVersion => 2;

    /// <summary>
    /// Worked out once, when the object is made: a later change of the namespace reaches only a new
    /// instance.
    /// </summary>
    public string DbPath { get; } = VRKFileIO.Path.Combine(VRKApplication.persistentDataPath, nameOf(Prefs.Instance.SettingNamespace.Get()));

    public string? PrebuiltPath { get; } = VRKFileIO.Path.Combine(VRKApplication.streamingAssetsPath, "Localization/localization.db");

    public string? PrebuiltVersion => ClientVersion.Version;

    /// <summary>
    /// For example, "test" gives LocalizationDB_test.db.
    /// </summary>
    private static string nameOf(string settingNamespace) =>
        settingNamespace.Length == 0 ? "LocalizationDB.db" : $"LocalizationDB_{settingNamespace}.db";
}
