/*
 * Plays one named sound at a time from its object's position and raises OnAudioFinished when the
 * command has ended. Play starts a task that keeps the command in a field, which the busy check,
 * Stop and OnDestroyed read.
 */
using System.Collections;

namespace vrk.core.sound;

/// <summary>Plays a sound where its object is, and tells when it is over.</summary>
public sealed class PlayAudioWithCallback : Component
{
    /// <summary>Whether the sound follows the object.</summary>
    [Authored]
    public bool PlayAttached;

    private PlayAudioCommand? sound;

    [Authored]
    public SceneEvent OnAudioFinished { get; } = new();

    public void Play(string name)
    {
        // A name that arrives while a command is unfinished is dropped, not queued.
        if (sound is { Completed: false })
        {
            Log.Warning($"Attempted to play sound {name} but another blocking sound was already playing.", this);
        }
        else if (name.Length > 0)
        {
            StartTask(play(name));
        }
    }

    public void Stop() => sound?.AudioObject?.Stop();

    protected override void OnDestroyed()
    {
        // With no sound started, or the last one completed, nothing is raised here.
        if (sound is { Completed: false })
        {
            Stop();
            OnAudioFinished.Invoke();
        }
    }

    private IEnumerator play(string name)
    {
        sound = AudioUtil.PlayCommand(name, Transform.Position, PlayAttached ? Transform : null);
        yield return sound;
        OnAudioFinished.Invoke();
    }
}
