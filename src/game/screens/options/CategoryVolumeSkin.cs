using vantrel.preferences;
using vrk.core.sound;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Lets the player choose how loud a kind of sounds is, and mute it. It is heard at once; the screen around it saves the choice or
/// takes it back.
/// </summary>
public sealed class CategoryVolumeSkin : VersionedView<AudioCategoryVolumePrefDefinition>
{
    [Authored]
    public AudioTypes AudioType;

    /// <summary>On while the sounds are muted.</summary>
    [Authored]
    private Toggle? muteToggle;

    [Authored]
    private Slider volumeSlider = null!;

    public enum AudioTypes
    {
        Music = 0,
        SFX = 1,
        Ambience = 2,
        Card = 3,
    }

    protected override void OnCreated() => Model = AudioType switch
    {
        AudioTypes.Music => Prefs.Instance.MusicVolume,
        AudioTypes.SFX => Prefs.Instance.SFXVolume,
        AudioTypes.Ambience => Prefs.Instance.AmbienceVolume,
        AudioTypes.Card => Prefs.Instance.CardVolume,
        _ => throw new ArgumentOutOfRangeException(nameof(AudioType), $"Unsupported Audio Type: {AudioType}"),
    };

    protected override void OnFrame()
    {
        base.OnFrame();
        var stored = Model!.Get().Get();
        var chosen = new AudioVolume(volumeSlider.Value, muteToggle.Exists() ? muteToggle.IsOn : stored.Muted);

        if (chosen != stored)
        {
            Model.SetWithoutSave(chosen);
        }
    }

    protected override void dirtyUpdate()
    {
        var stored = Model!.Get().Get();
        volumeSlider.Value = stored.StoredVolume;

        if (muteToggle.Exists())
        {
            muteToggle.IsOn = stored.Muted;
        }
    }
}
