using System.Collections.Immutable;
using vantrel.analytics;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.application;
using vrk.core.localization;
using vrk.core.settings;
using vrk.core.video;

namespace vantrel.options;

/// <summary>The options for sound, picture and keys. What the player tries out on them is kept or taken back as a whole.</summary>
public sealed class AudioVideoPreferences : Component
{
    private const string analytics_QualityLevel = "Quality Level";
    private const string analytics_Resolution = "Resolution";

    [Authored]
    private VideoPreferencesSkin video = null!;

    /// <summary>Null where the language cannot be changed.</summary>
    private LanguageSelection? languageSelection;

    /// <summary>The server may not have taken note of it yet.</summary>
    private bool isSaved;

    private static ImmutableArray<IRevertableSetting> settings
    {
        get
        {
            var prefs = Prefs.Instance;
            ImmutableArray<IRevertableSetting> always =
            [
                prefs.MusicVolume, prefs.SFXVolume, prefs.AmbienceVolume, prefs.CardVolume, prefs.ShouldUse24HourClock,
            ];

            return Finder.TryFind(out AccountProvider? account) && account.Initialized ? [.. always, .. prefs.HotkeyPrefs.Values] : always;
        }
    }

    /// <summary>Takes back what was not saved.</summary>
    public void Reset()
    {
        revert();
        video.ResetSelectedLanguage();
    }

    public void Save()
    {
        isSaved = true;

        foreach (var setting in settings)
        {
            setting.Save();
        }

        if (VRKApplication.isEditor)
        {
            return;
        }

        var quality = video.GetSelectedGraphicsQualityAsString();
        report(quality);
        Prefs.Instance.QualityLevel.Set(quality);
        VantrelQualityUtil.Apply(quality);

        if (video.ResolutionChanged)
        {
            ScreenResolutionUtil.Apply(video.Model);
        }

        var languages = languageSelection;

        if (languages.Exists() && video.GetSelectedLanguage() is var chosen && chosen != TextLocalization.CurrentLocale)
        {
            // The player is signed in again then, which takes them off the screen.
            CommandUtil.Execute(new LeaveSession(VideoPreferencesSkin.GetName(chosen), new AtomicAction(() => languages.SetLocalization(chosen))));
        }
    }

    protected override void OnStarted()
    {
        Reset();
        Finder.TryFind(out languageSelection);
    }

    /// <summary>The options also go with their screen, as when a match begins.</summary>
    protected override void OnDestroyed()
    {
        if (!isSaved)
        {
            revert();
        }
    }

    private static void revert()
    {
        foreach (var setting in settings)
        {
            setting.Revert();
        }

        Prefs.Instance.QualityLevel.Revert();
    }

    private void report(string quality)
    {
        var changes = new Dictionary<string, string>();

        if (quality != Prefs.Instance.QualityLevel)
        {
            changes.Add(analytics_QualityLevel, quality);
        }

        if (video.Model.Resolution != ScreenResolution.Current)
        {
            changes.Add(analytics_Resolution, video.Model.Resolution.ToString());
        }

        if (changes.Count > 0)
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsOptionPrefChanges("AudioVideoPrefChanges", changes));
        }
    }
}
