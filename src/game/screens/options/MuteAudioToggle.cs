using vantrel.preferences;
using vrk.core.sound;
using vrk.core.util;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>Lets the toggle on the same object mute a kind of sounds. What the player chooses is kept at once, with nothing to save.</summary>
public sealed class MuteAudioToggle : Component
{
    [Authored]
    public CategoryVolumeSkin.AudioTypes AudioType;

    private AudioMutedDefinition muted => AudioType switch
    {
        CategoryVolumeSkin.AudioTypes.Music => Prefs.Instance.MusicMuted,
        CategoryVolumeSkin.AudioTypes.SFX => Prefs.Instance.SFXMuted,
        CategoryVolumeSkin.AudioTypes.Ambience => Prefs.Instance.AmbienceMuted,
        CategoryVolumeSkin.AudioTypes.Card => Prefs.Instance.CardMuted,
        _ => throw new ArgumentOutOfRangeException(nameof(AudioType), $"Unsupported Audio Type: {AudioType}"),
    };

    /// <summary>For the toggle's event.</summary>
    public void ToggleMuteForAudio() => muted.Set(Object.GetComponentOrThrow<Toggle>().IsOn);

    protected override void OnStarted() => Object.GetComponentOrThrow<Toggle>().IsOn = muted;
}
