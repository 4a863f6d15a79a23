using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Lets the clips of the animator beside it begin and end a sound that goes on meanwhile.</summary>
public sealed class AnimationSoundToggle : Component
{
    [Authored]
    private string toggleOnSound = "";

    [Authored]
    private string toggleOffSound = "";

    /// <summary>What the sounds follow; null for this object.</summary>
    [Authored]
    private Transform? soundParent;

    /// <summary>The sound that goes on.</summary>
    private PlayingSound? loop;

    private bool previousOn;

    public void ToggleSoundOn()
    {
        if (!previousOn)
        {
            previousOn = true;
            loop = play(toggleOnSound);
        }
    }

    public void ToggleSoundOff()
    {
        if (previousOn)
        {
            previousOn = false;
            loop?.Stop();
            loop = null;
            play(toggleOffSound);
        }
    }

    protected override void OnDisabled() => ToggleSoundOff();

    private PlayingSound? play(string sound) =>
        sound.IsEmpty() ? null : AudioUtil.Play(sound, soundParent.Exists() ? soundParent : Transform);
}
