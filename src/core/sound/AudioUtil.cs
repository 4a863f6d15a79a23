using System.ComponentModel;
using System.Runtime.CompilerServices;
using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Plays the game's sounds by name.</summary>
public static class AudioUtil
{
    private static readonly PerGame<StrongBox<IAudioUtilSource?>> installed = new(static () => new StrongBox<IAudioUtilSource?>());

    /// <summary>Whether there is something that plays sounds. The first sound sees to that.</summary>
    public static bool Initialized => installed.Value.Value is not null;

    private static IAudioUtilSource source => installed.Value.Value ??= new DefaultAudioUtilSource();

    /// <summary>Has sounds played by something else than the sound controller alone. This works once, before the first sound.</summary>
    public static void SetSource(IAudioUtilSource source)
    {
        if (Initialized)
        {
            Log.Error("IAudioUtilSource is not null!");
        }
        else
        {
            installed.Value.Value = source;
        }
    }

    /// <inheritdoc cref="IAudioUtilSource.Play(string, Transform)"/>
    public static PlayingSound? Play(string? sound, Transform? parent = null) => source.Play(sound, parent);

    /// <inheritdoc cref="IAudioUtilSource.Play(string, Vector3, Transform)"/>
    public static PlayingSound? Play(string? sound, Vector3 worldPosition, Transform? parent) => source.Play(sound, worldPosition, parent);

    /// <summary>Starts a sound at an object, or without a place.</summary>
    /// <returns>Null if nothing is heard.</returns>
    public static PlayingSound? Play(string? sound, PlayAudioLocation location, Transform transform) => location switch
    {
        PlayAudioLocation.Default => Play(sound),
        PlayAudioLocation.StartAtTransform => Play(sound, transform.Position, parent: null),
        PlayAudioLocation.FollowTransform => Play(sound, transform.Position, transform),
        _ => throw new InvalidEnumArgumentException($"Unexpected value for location: {location}"),
    };

    /// <inheritdoc cref="IAudioUtilSource.PlayCommand(string, Transform)"/>
    public static PlayAudioCommand PlayCommand(string? sound, Transform? parent = null) => source.PlayCommand(sound, parent);

    /// <inheritdoc cref="IAudioUtilSource.PlayCommand(string, Vector3, Transform)"/>
    public static PlayAudioCommand PlayCommand(string? sound, Vector3 worldPosition, Transform? parent) =>
        source.PlayCommand(sound, worldPosition, parent);
}
