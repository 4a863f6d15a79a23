using System.Collections;

namespace vrk.core.sound;

/// <summary>Plays the sounds of a track, each when the one before has ended.</summary>
public sealed class PlayAudioSequence(AudioTrack track) : Command, IPlayable
{
    /// <summary>What plays now.</summary>
    private PlayAudioCommand? playCommand;

    public bool Stopped { get; private set; }

    public void Play() => CommandUtil.Execute(this);

    /// <summary>The sound fades away as its item says. The command ends with its next step.</summary>
    public void Stop()
    {
        if (!Completed)
        {
            Stopped = true;
            playCommand?.AudioObject?.Stop();
        }
    }

    public override string ToString() => $"PlayAudioSequence for {playCommand?.AudioObject?.ToString() ?? "none"}";

    protected override IEnumerator execute()
    {
        for (var i = 0; i < track.Count && !Stopped; i++)
        {
            if (track[i].IsEmpty())
            {
                Log.Warning($"AudioTrack {track.Name} contains empty item at index {i}");
                continue;
            }

            playCommand = AudioUtil.PlayCommand(track[i]);

            foreach (var step in playCommand)
            {
                yield return step;
            }

            // All sounds end when new content takes their place. Whoever asks for the track then has it begin anew.
            Stopped |= playCommand.AudioObject is { WasStopped: true };
        }
    }
}
