namespace vrk.engine.sound.synth;

/// <summary>A short sound made of layers. It always comes out the same, and as loud to the ear as it is asked to be.</summary>
public sealed class SoundRecipe : SynthClip
{
    private const float highestPeak = 0.7f;

    private long frames;

    [Authored]
    public List<Layer> Layers = [];

    /// <summary>In decibels below the loudest possible: about −30 for a whisper, −14 for a blow.</summary>
    [Authored]
    public float Loudness = -22;

    public override long Frames => frames > 0 ? frames : frames = (long)(length * ISoundSource.FrameRate);

    private float length
    {
        get
        {
            var end = 0f;

            foreach (var layer in Layers)
            {
                end = Math.Max(end, layer.Start + (layer.Step * (notesOf(layer).Length - 1)) + layer.Length);
            }

            return end + Tail;
        }
    }

    public override SoundStream Open() => new Recording(render());

    private static string[] notesOf(Layer layer) => layer.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private Vector2[] render()
    {
        var ensemble = new Ensemble(this);
        var seed = 1u;

        foreach (var layer in Layers)
        {
            var start = layer.Start;

            foreach (var note in notesOf(layer))
            {
                ensemble.Start(layer, [Pitch.Parse(note)], 1, 0, layer.Hold, (int)(start * ISoundSource.FrameRate), seed);
                start += layer.Step;
                seed++;
            }
        }

        var whole = new Vector2[Frames];
        ensemble.Play(whole);
        setLoudness(whole);
        fadeEnd(whole);
        return whole;
    }

    private void setLoudness(Span<Vector2> frames)
    {
        var peak = 0f;

        foreach (var frame in frames)
        {
            peak = Math.Max(peak, Math.Max(Math.Abs(frame.X), Math.Abs(frame.Y)));
        }

        var volume = Math.Min(MathF.Pow(10, (Loudness - synth.Loudness.Measure(frames)) / 20), highestPeak / Math.Max(peak, 1e-6f));

        foreach (ref var frame in frames)
        {
            frame *= volume;
        }
    }

    /// <summary>Room and echo never quite end by themselves.</summary>
    private static void fadeEnd(Span<Vector2> frames)
    {
        var last = frames[^(frames.Length / 5)..];

        for (var i = 0; i < last.Length; i++)
        {
            last[i] *= 1 - ((float)i / last.Length);
        }
    }
}
