using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Plays the sounds that <see cref="AudioUtil"/> is asked for.</summary>
public interface IAudioUtilSource
{
    /// <param name="sound">The sound's name.</param>
    /// <param name="parent">The object that it follows, and with which it ends; null for a sound without a place.</param>
    /// <returns>Null if nothing is heard.</returns>
    PlayingSound? Play(string? sound, Transform? parent);

    /// <param name="sound">The sound's name.</param>
    /// <param name="worldPosition">Where it begins.</param>
    /// <param name="parent">The object that it follows from there, and with which it ends; null if it stays.</param>
    /// <returns>Null if nothing is heard.</returns>
    PlayingSound? Play(string? sound, Vector3 worldPosition, Transform? parent);

    /// <inheritdoc cref="Play(string, Transform)"/>
    /// <returns>A command that plays the sound once it is run, and ends with it.</returns>
    PlayAudioCommand PlayCommand(string? sound, Transform? parent);

    /// <inheritdoc cref="Play(string, Vector3, Transform)"/>
    /// <returns>A command that plays the sound once it is run, and ends with it.</returns>
    PlayAudioCommand PlayCommand(string? sound, Vector3 worldPosition, Transform? parent);
}
