/*
 * Keeps the screen size and the window mode as separate stored values under one base key, shared
 * by all accounts on the device. Reading, writing and deleting go through the three functions in
 * parts, which leave the size to ScreenResolutionPrefDefinition.Pairs. Find reads the same keys
 * straight from the given Preferences, so both ways must agree on key names and on how the mode is
 * stored.
 */
using vrk.core.settings.prefs;
using vrk.engine.storage;

namespace vrk.core.video;

/// <summary>Names how the game fills the screen of this device.</summary>
public sealed class ScreenPrefsDefinition(ScreenSettings defaultValue)
    : PrefDefinition<ScreenSettings>(key, isAccountSetting: false, defaultValue, parts)
{
    private const string key = "video.screen";

    private static readonly StoredForm<ScreenSettings> parts = new(
        static (string key, out ScreenSettings value) =>
        {
            var (resolution, windowed) = getKeys(key);
            // A single & runs both reads, since isWindowed must be assigned for the value below
            // even when the size is missing.
            var found = ScreenResolutionPrefDefinition.Pairs.TryGet(resolution, out var size)
                & PrefStorage.TryGetBool(windowed, out var isWindowed);
            value = new ScreenSettings(size, isWindowed);
            return found;
        },
        static (key, value) =>
        {
            var (resolution, windowed) = getKeys(key);
            ScreenResolutionPrefDefinition.Pairs.Set(resolution, value.Resolution);
            PrefStorage.SetBool(windowed, value.IsWindowed);
        },
        static key =>
        {
            var (resolution, windowed) = getKeys(key);
            ScreenResolutionPrefDefinition.Pairs.Delete(resolution);
            PrefStorage.DeleteKey(windowed);
        });

    /// <summary>By default the game fills the whole screen.</summary>
    public ScreenPrefsDefinition()
        : this(ScreenResolution.Native, isWindowed: false)
    {
    }

    public ScreenPrefsDefinition(ScreenResolution resolution, bool isWindowed)
        : this(new ScreenSettings(resolution, isWindowed))
    {
    }

    /// <summary>What the player chose last, for the window to open with it. At that time there is no game yet.</summary>
    public static ScreenSettings? Find(Preferences stored)
    {
        var (resolution, windowed) = getKeys(key);
        var (width, height) = ScreenResolutionPrefDefinition.KeysOf(resolution);
        // Without both width and height there is no choice; a stored mode of 0 means full screen.
        return stored.Has(width) && stored.Has(height)
            ? new ScreenSettings(new ScreenResolution(stored.GetInt(width), stored.GetInt(height)), stored.GetInt(windowed) != 0)
            : null;
    }

    /// <summary>
    /// From video.screen come video.screen.resolution, which KeysOf splits into .x and .y, and
    /// video.screen.windowed.
    /// </summary>
    private static (string Resolution, string Windowed) getKeys(string key) => ($"{key}.resolution", $"{key}.windowed");
}
