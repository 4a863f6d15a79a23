using vantrel.preferences;
using vrk.core.settings.prefs;
using vrk.core.util;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>Lets the toggle on the same object mute a kind of sounds, at once and for good.</summary>
public sealed class MuteAudioToggle : Component
{
    [Authored]
    public AudioTypes AudioType;

    public enum AudioTypes
    {
        Music = 0,
        SFX = 1,
        Ambience = 2,
        Card = 3,
    }

    private BoolPrefDefinition muted => AudioType switch
    {
        AudioTypes.Music => Prefs.Instance.MusicMuted,
        AudioTypes.SFX => Prefs.Instance.SFXMuted,
        AudioTypes.Ambience => Prefs.Instance.AmbienceMuted,
        _ => Prefs.Instance.CardMuted,
    };

    private Toggle toggle => Object.GetComponentOrThrow<Toggle>();

    /// <summary>For the toggle's event.</summary>
    public void ToggleMuteForAudio() => muted.Set(toggle.IsOn);

    protected override void OnStarted() => toggle.IsOn = muted;
}
