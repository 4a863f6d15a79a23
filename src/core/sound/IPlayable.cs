namespace vrk.core.sound;

/// <summary>Something that is played once, from its beginning to its end.</summary>
public interface IPlayable
{
    /// <summary>Whether it has ended, by itself or because it was stopped.</summary>
    bool Completed { get; }

    /// <summary>Whether it was stopped before its end.</summary>
    bool Stopped { get; }

    void Play();

    void Stop();
}
