using vantrel.preferences;
using vrk.core.fileio;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes;

/// <summary>Where the archetypes are kept. Each namespace of the settings has archetypes of its own.</summary>
public sealed class VantrelArchetypesDatabaseConfig : IDatabaseConfig
{
    public int SchemaVersion => 2;

    public string DbPath { get; } = VRKFileIO.Path.Combine(Paths.AppDataPath(), nameOf(Prefs.Instance.SettingNamespace.Get()));

    public string? PrebuiltPath => null;

    public string? PrebuiltVersion => null;

    private static string nameOf(string settingNamespace) =>
        settingNamespace.Length == 0 ? "ArchetypeDB.db" : $"ArchetypeDB_{settingNamespace}.db";
}
