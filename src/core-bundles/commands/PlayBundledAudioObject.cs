using System.Collections;
using vrk.core.sound;
using vrk.engine.sound;

namespace vrk.core.bundles.commands;

/// <summary>Plays a sound whose clip is kept for as long as the command runs.</summary>
/// <param name="sound">The sound's name.</param>
/// <param name="worldPosition">Where it begins; null for the place of the parent, if any.</param>
/// <param name="parent">The object that it follows, and with which it ends.</param>
public sealed class PlayBundledAudioObject(string? sound, Vector3? worldPosition, Transform? parent) : PlayAudioCommand, IInterruptable
{
    public bool Interrupted { get; private set; }

    public void Interrupt()
    {
        Interrupted = true;
        AudioObject?.Stop();
        AudioObject = null;
    }

    public override string ToString() => $"PlayBundledAudioObject : {sound}";

    protected override IEnumerator execute()
    {
        if (Interrupted)
        {
            yield break;
        }

        if (sound.IsEmpty())
        {
            Log.Warning("Requested audio clip name is null or empty!");
            yield break;
        }

        var controller = SoundController.Current;
        AudioObject = controller.Exists() ? controller.Play(sound, worldPosition, parent.Exists() ? parent : null, context: this) : null;

        while (AudioObject is { IsPlaying: true })
        {
            yield return null;
        }
    }
}
