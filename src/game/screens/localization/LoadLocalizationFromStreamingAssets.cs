using System.Collections;
using System.Text;
using vantrel.startup;
using vrk.core.application;
using vrk.core.fileio;
using vrk.core.settings.config;
using vrk.engine.storage;

namespace vantrel.localization;

/// <summary>
/// Loads the texts that the player reads before there is a server, from the files that ship with the game. That happens once
/// for each build and language, and again when a file has changed: not every build has a number of its own.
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
            var checksums = texts.GetChecksums();

            foreach (var group in groups)
            {
                // What the language lacks is read in English, as in all that the server sends.
                var (own, english) = (read(fileOf(locale, group)), read(fileOf(LocaleProvider.DEFAULT_LOCALE, group)));
                var checksum = $"{locale}{ClientVersion.BuildVersion} {Checksum.Of(Encoding.UTF8.GetBytes(own + english)):X8}";

                if (own.Length + english.Length > 0 && checksums.GetValueOrDefault(group) != checksum)
                {
                    texts.SetPairs(ConfigFile.FromFileContents(own).Concat(ConfigFile.FromFileContents(english))
                        .Select(static text => KeyValuePair.Create(text.Key.ToLowerInvariant(), text.Value))
                        .DistinctBy(static text => text.Key));

                    // One for all languages: whoever comes back to one has the texts of another.
                    texts.SetChecksums([KeyValuePair.Create(group, checksum)]);
                }
            }
        }
        finally
        {
            texts.EndTransaction();
        }
    }

    private static string fileOf(TextLocalization.Locale locale, string group) => VRKFileIO.Path.Combine("Localization", $"Strings-{locale}-{group}.txt");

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
