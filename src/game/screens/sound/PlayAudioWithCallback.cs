/*
 * Plays one sound at a time: Play starts a task that keeps the running sound in a field, waits for
 * it and then raises the event, while requests made meanwhile are only logged.
 */
using System.Collections;

namespace vantrel.sound;

/// <summary>Plays a sound and tells when it is over.</summary>
public sealed class PlayAudioWithCallback : Component
{
    [Authored]
    public bool PlayAttached;

    private PlayAudio? sound;

    [Authored]
    public SceneEvent OnAudioFinished { get; } = new();

    public void Play(string name)
    {
        if (sound is { Playing: true })
        {
            Log.Warning($"Attempted to play sound {name} but another blocking sound was already playing.", this);
        }
        else if (name.Length > 0)
        {
            StartTask(play(name));
        }
    }

    public void Stop() => sound?.Interrupt();

    protected override void OnDestroyed()
    {
        // A sound cut short by the end of its object still has its finish announced, here by hand.
        if (sound is { Playing: true })
        {
            Stop();
            OnAudioFinished.Invoke();
        }
    }

    private IEnumerator play(string name)
    {
        sound = new PlayAudio(name, Transform, PlayAttached);
        yield return sound;
        OnAudioFinished.Invoke();
    }
}
