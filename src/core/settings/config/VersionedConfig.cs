using System.Diagnostics.CodeAnalysis;
using vrk.core.fileio;

namespace vrk.core.settings.config;

/// <summary>A configuration of lines like "key = value", from a text or a file.</summary>
public sealed class VersionedConfig : VersionedModel, IVersionedConfig
{
    private readonly string? filepath;
    private ConfigFile config = new();

    /// <summary>The version for which the file was read; 0 for none.</summary>
    private ulong cachedVersion;

    public VersionedConfig(string contents) => config = ConfigFile.FromFileContents(contents);

    /// <summary>The file is read when it is first needed. A missing one is empty.</summary>
    public VersionedConfig(string folder, string filename) => filepath = VRKFileIO.Path.Combine(folder, filename);

    public bool Get(string key, [NotNullWhen(true)] out string? value)
    {
        updateConfig();
        value = config.Get(key);
        return !string.IsNullOrEmpty(value);
    }

    /// <summary>Has the file read again before the next answer.</summary>
    public void handleFileChange() => markDirty();

    private void updateConfig()
    {
        if (filepath is null || cachedVersion == Version)
        {
            return;
        }

        cachedVersion = Version;

        try
        {
            config = new ConfigFile(filepath);
        }
        catch (Exception failure)
        {
            Log.Error($"Failed to load cfg file at {filepath} ; creating stub ConfigFile instead. Exception: {failure}");
            config = new ConfigFile();
        }
    }
}
