namespace vrk.engine.sound.synth;

/// <summary>Plays the tones of one clip together, in its room.</summary>
internal sealed class Ensemble(SynthClip clip)
{
    private const float widest = 0.9f;

    private readonly List<SoundingNotes> playing = [];
    private readonly Echo? echo = clip.Echo > 0 ? new Echo(clip.Echo, clip.EchoTime, clip.EchoKeep) : null;
    private readonly Room? room = clip.Room > 0 ? new Room(clip.Room, clip.RoomTime) : null;

    /// <summary>Begins notes of a layer together.</summary>
    /// <param name="layer">Their sound.</param>
    /// <param name="notes">Their numbers, see <see cref="Pitch"/>.</param>
    /// <param name="volume">On top of the layer's own.</param>
    /// <param name="pan">Beside the layer's own.</param>
    /// <param name="hold">How long they stay loud, in seconds.</param>
    /// <param name="wait">After how many frames they begin.</param>
    /// <param name="seed">Gives them a noise of their own.</param>
    public void Start(Layer layer, ReadOnlySpan<int> notes, float volume, float pan, float hold, int wait, uint seed)
    {
        SoundingNotes? sounding = null;

        foreach (var note in notes)
        {
            if (layer.Spread == 0)
            {
                add(0, 0, 1);
            }
            else
            {
                add(-layer.Spread / 2, -0.6f, 0.7f);
                add(layer.Spread / 2, 0.6f, 0.7f);
            }

            void add(float shift, float side, float share)
            {
                if (sounding is null or { IsFull: true })
                {
                    playing.Add(sounding = new SoundingNotes(layer, hold, wait, seed));
                }

                var place = Math.Clamp(pan + layer.Pan + side, -widest, widest);
                sounding.Add(Pitch.Frequency(note + shift), volume * layer.Volume * share, place);
            }
        }
    }

    /// <summary>Puts what comes next into the frames.</summary>
    public void Play(Span<Vector2> frames)
    {
        frames.Clear();

        for (var i = playing.Count - 1; i >= 0; i--)
        {
            playing[i].Play(frames);

            if (playing[i].IsOver)
            {
                playing.RemoveAt(i);
            }
        }

        echo?.Process(frames);
        room?.Process(frames);
    }
}
