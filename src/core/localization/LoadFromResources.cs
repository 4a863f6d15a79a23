/*
 * Fills a text store from config files and skips those whose recorded checksum still matches. Both
 * the command and direct callers end up in the longest static Load, which opens a batch on the
 * store, goes through the names, and closes the batch. The command does all of this in its first
 * step, without waiting in between.
 */
using System.Collections;
using System.Globalization;
using vrk.core.settings.config;
using vrk.engine.content;

namespace vrk.core.localization;

/// <summary>Loads texts from content files, each once for every version of them.</summary>
/// <param name="lookup">Where they go.</param>
/// <param name="locale">Their language.</param>
/// <param name="resourceVersion">Raise it when the files have changed.</param>
/// <param name="filenames">Their names.</param>
public sealed class LoadFromResources(
    LocalizationLookup lookup, TextLocalization.Locale locale, int resourceVersion, params IEnumerable<string> filenames) : Command
{
    public LoadFromResources(LocalizationLookup lookup, TextLocalization.Locale locale, params IEnumerable<string> filenames)
        : this(lookup, locale, 1, filenames)
    {
    }

    public static void Load(ILocalizer texts, TextLocalization.Locale locale, params IEnumerable<string> filenames) =>
        Load(texts, locale, 1, filenames);

    public static void Load(ILocalizer texts, TextLocalization.Locale locale, int resourceVersion, params IEnumerable<string> filenames)
    {
        // Without a batch of its own this call must not reach the finally below, which would end
        // one that it didn't open.
        if (!texts.BeginTransaction())
        {
            Log.Error("LoadFromResources.Load, unable to start transaction");
            return;
        }

        try
        {
            // Made of language and version, not of the file's content: going from version 1 to 2
            // or changing the locale reloads the named files, while an edited file under the same
            // version stays unread.
            var checksum = string.Create(CultureInfo.InvariantCulture, $"{locale}{resourceVersion}");
            var checksums = texts.GetChecksums();

            foreach (var name in filenames)
            {
                if (checksums.GetValueOrDefault(name) != checksum)
                {
                    var file = new ConfigFile(Engine.Current.Resources.Load<RawFile>(name));
                    texts.SetPairs(file.Select(static text => KeyValuePair.Create(text.Key.ToLowerInvariant(), text.Value)));
                    // Recorded only after the texts are in, so that a file whose loading throws
                    // isn't marked as done and the next call tries it again.
                    texts.SetChecksums([KeyValuePair.Create(name, checksum)]);
                }
            }
        }
        finally
        {
            texts.EndTransaction();
        }
    }

    protected override IEnumerator execute()
    {
        Load(lookup, locale, resourceVersion, filenames);
        yield break;
    }
}
