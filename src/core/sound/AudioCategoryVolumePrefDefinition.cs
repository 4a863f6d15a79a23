/*
 * Keeps a category's volume and mute flag under two preference keys that are read, written and
 * deleted together as one AudioVolume. The base class gets the key audio.{category} and the stored
 * form, whose delegates derive both real keys from it.
 */
using vrk.core.settings.prefs;

namespace vrk.core.sound;

/// <summary>Names how loud the sounds of a category are on this device.</summary>
public sealed class AudioCategoryVolumePrefDefinition(string category, float defaultVolume = 1)
    : PrefDefinition<AudioVolume>($"audio.{category}", isAccountSetting: false, new AudioVolume(defaultVolume, Muted: false), pairs)
{
    private static readonly StoredForm<AudioVolume> pairs = new(
        static (string key, out AudioVolume value) =>
        {
            // The single & runs both reads, so both out variables are assigned even if the first
            // fails. A pair with one key missing counts as not found.
            var found = PrefStorage.TryGetFloat(volumeKey(key), out var volume) & PrefStorage.TryGetBool(mutedKey(key), out var muted);
            value = new AudioVolume(volume, muted);
            return found;
        },
        static (key, value) =>
        {
            // StoredVolume is written because Volume is 0 while muted: muting at 0.7 keeps 0.7.
            PrefStorage.SetFloat(volumeKey(key), value.StoredVolume);
            PrefStorage.SetBool(mutedKey(key), value.Muted);
        },
        static key =>
        {
            PrefStorage.DeleteKey(volumeKey(key));
            PrefStorage.DeleteKey(mutedKey(key));
        });

    public string Category => category;

    /// <summary>What is heard, from 0 to 1.</summary>
    public float Volume => Get().Get().Volume;

    private static string volumeKey(string key) => $"{key}.volume";

    private static string mutedKey(string key) => $"{key}.muted";
}
