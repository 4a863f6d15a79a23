using vrk.core.loader;
using vrk.engine.sound;

namespace vantrel.sound;

/// <summary>Loads the clips that sounds only refer to, for as long as they are played.</summary>
public sealed class VantrelAudioResolver : Component, IClipResolver
{
    /// <summary>Where they lie, for those that say only their names.</summary>
    [Authored]
    private string folder = "";

    public SoundClip? Resolve(string reference, object? context)
    {
        if (context is null)
        {
            throw new ArgumentNullException(nameof(context), "context can not be null when playing audio from bundles");
        }

        var clip = reference.IsEmpty() ? null : Loader.Load<SoundClip>(folder + reference, context);

        if (!clip.Exists())
        {
            Log.Warning($"There is no sound clip \"{reference}\".", this);
        }

        return clip;
    }
}
