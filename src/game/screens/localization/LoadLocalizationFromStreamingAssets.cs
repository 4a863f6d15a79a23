using System.Collections;
using vantrel.startup;
using vrk.core.application;
using vrk.core.fileio;
using vrk.core.settings.config;

namespace vantrel.localization;

/// <summary>
/// Loads the texts that the player reads before there is a server, from the files that ship with the game. Each build does so
/// once in each language.
/// </summary>
public sealed class LoadLocalizationFromStreamingAssets : Command
{
    private static readonly string[] groups = ["before_session"];

    protected override IEnumerator execute()
    {
        var texts = L.Localizer;

        if (!texts.BeginTransaction())
        {
            Log.Error("LoadLocalizationFromStreamingAssets, unable to start transaction");
            yield break;
        }

        try
        {
            var locale = TextLocalization.CurrentLocale;
            var checksum = locale + ClientVersion.BuildVersion;
            var checksums = texts.GetChecksums();

            foreach (var group in groups)
            {
                var file = VRKFileIO.Path.Combine("Localization", $"Strings-{locale}-{group}.txt");

                if (checksums.GetValueOrDefault(file) != checksum && read(file) is { Length: > 0 } content)
                {
                    texts.SetPairs(ConfigFile.FromFileContents(content).Select(static text => KeyValuePair.Create(text.Key.ToLowerInvariant(), text.Value)));
                    texts.SetChecksums([KeyValuePair.Create(file, checksum)]);
                }
            }
        }
        finally
        {
            texts.EndTransaction();
        }
    }

    private static string read(string file)
    {
        var path = VRKFileIO.Path.Combine(VRKApplication.streamingAssetsPath, file);

        try
        {
            return VRKFileIO.File.Exists(path) ? VRKFileIO.File.ReadAllText(path) : "";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Log.Exception(failure);
            return "";
        }
    }
}
