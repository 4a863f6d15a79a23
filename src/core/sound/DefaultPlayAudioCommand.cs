using System.Collections;

namespace vrk.core.sound;

/// <inheritdoc/>
/// <param name="sound">The sound's name.</param>
/// <param name="worldPosition">Where it begins; null for the place of the parent, if any.</param>
/// <param name="parent">The object that it follows, and with which it ends.</param>
public sealed class DefaultPlayAudioCommand(string? sound, Vector3? worldPosition, Transform? parent) : PlayAudioCommand
{
    protected override IEnumerator execute()
    {
        AudioObject = DefaultAudioUtilSource.play(sound, worldPosition, parent);

        while (AudioObject is { IsPlaying: true })
        {
            yield return null;
        }
    }
}
