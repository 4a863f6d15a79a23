using vrk.core.loader;
using vrk.engine.sound;

/// <summary>Finds the clips of sounds by their references, in a folder. It sits beside the sound controller.</summary>
public class ResourceAudioResolver : Component, IClipResolver
{
    [Authored]
    private string folder = "";

    public SoundClip? Resolve(string reference, object? context)
    {
        if (reference.Length == 0)
        {
            return null;
        }

        var path = folder.Length > 0 ? $"{folder}/{reference}" : reference;
        var clip = AssetResolver.Resolve<SoundClip>(path, this);

        if (!clip.Exists())
        {
            Log.Warning($"[AudioController] Could not load audio reference:{path}", this);
        }

        return clip;
    }
}
