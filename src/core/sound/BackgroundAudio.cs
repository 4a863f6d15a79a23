using System.Diagnostics.CodeAnalysis;

namespace vrk.core.sound;

/// <summary>
/// Plays what is heard in the background for as long as nobody asks for something else, from screen to screen. Names count
/// without regard to letter case.
/// </summary>
public class BackgroundAudio : Component
{
    /// <summary>The track that was last started on each channel, with its player. It may have ended.</summary>
    private readonly Dictionary<AudioChannel, (AudioTrack Track, IPlayable? Player)> activeChannels = [];

    [Authored]
    private List<AudioChannel> channels = [];

    public IReadOnlyList<AudioChannel> GetChannels() => channels;

    /// <summary>The track that was last started on the channel; null after it was stopped.</summary>
    public AudioTrack? GetTrackForChannel(AudioChannel channel) =>
        activeChannels.TryGetValue(channel, out var active) ? active.Track : null;

    /// <summary>
    /// Plays a track in place of the one before. The same track goes on, or stays silent if it has come to its end. A channel
    /// without that track goes on as it is.
    /// </summary>
    public void PlayTrack(string channel, string track)
    {
        if (!tryFind(channel, out var place) || place.Tracks.FirstOrDefault(known => isNamed(known.Name, track)) is not { } wanted)
        {
            return;
        }

        if (activeChannels.TryGetValue(place, out var active))
        {
            // What was stopped by others, as when content is replaced, has not come to its end.
            if (active.Track == wanted && active.Player is not { Stopped: true })
            {
                return;
            }

            active.Player?.Stop();
        }

        activeChannels[place] = (wanted, start(wanted));

        if (wanted.Any(static sound => sound.IsEmpty()))
        {
            Log.Error($"Unable to start playing AudioTrack {wanted} on channel {place}");
        }
    }

    public void StopChannel(string channel)
    {
        if (tryFind(channel, out var place) && activeChannels.Remove(place, out var active))
        {
            active.Player?.Stop();
        }
    }

    protected virtual IPlayable getPlayable(AudioTrack track) => new PlayAudioSequence(track);

    private static bool isNamed(string name, string wanted) => name.Equals(wanted, StringComparison.OrdinalIgnoreCase);

    private bool tryFind(string name, [NotNullWhen(true)] out AudioChannel? channel)
    {
        channel = channels.Find(known => isNamed(known.Name, name));

        if (channel is null)
        {
            Log.Error($"Channel {name} could not be found.", this);
        }

        return channel is not null;
    }

    /// <returns>Null if the track has no sound.</returns>
    private IPlayable? start(AudioTrack track)
    {
        if (track.All(static sound => sound.IsEmpty()))
        {
            return null;
        }

        var player = getPlayable(track);
        player.Play();
        return player;
    }
}
