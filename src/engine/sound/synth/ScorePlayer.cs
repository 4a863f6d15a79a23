/*
 * Renders a score in blocks of 512 frames and hands them out in whatever sizes Read is asked for.
 * For each block, startNotes has the parts start the notes that fall due in it, the ensemble
 * renders them, and only then does time move on to the next block's first frame.
 */
namespace vrk.engine.sound.synth;

/// <summary>One performance of a score. All of them are the same, down to the last note left out.</summary>
internal sealed class ScorePlayer : SoundStream
{
    private const int beatsPerBar = 4;
    private const int barsPerSection = 4;

    private readonly SoundScore score;
    private readonly Ensemble ensemble;
    private readonly List<Chord> chords = [];
    private readonly PartPlayer[] parts;
    private readonly Vector2[] block = new Vector2[512];
    /// <summary>
    /// Equal to the block's length, so that the first Read renders before it copies.
    /// </summary>
    private int taken = 512;
    private long time;

    public ScorePlayer(SoundScore score)
    {
        this.score = score;
        ensemble = new Ensemble(score);

        foreach (var name in score.Chords.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            chords.Add(name == "-" ? chords[^1] : new Chord(name));
        }

        parts = [.. score.Parts.Select((part, index) => new PartPlayer(part, (uint)index + 1))];
    }

    private float framesPerBeat => 60 / score.Tempo * ISoundSource.FrameRate;

    public override int Read(Span<Vector2> frames)
    {
        for (var rest = frames; rest.Length > 0;)
        {
            if (taken == block.Length)
            {
                play();
                taken = 0;
            }

            var part = block.AsSpan(taken, Math.Min(rest.Length, block.Length - taken));
            part.CopyTo(rest);
            taken += part.Length;
            rest = rest[part.Length..];
        }

        return frames.Length;
    }

    private void play()
    {
        startNotes(block.Length);
        ensemble.Play(block);
        time += block.Length;

        foreach (ref var frame in block.AsSpan())
        {
            frame *= score.Volume;
        }
    }

    private void startNotes(int frames)
    {
        foreach (var part in parts)
        {
            while (true)
            {
                var beat = part.NextBeat;
                // Reckoned from the very first beat and not from the last note, so roundings do
                // not add up.
                var start = (long)(beat * framesPerBeat);

                if (start >= time + frames)
                {
                    break;
                }

                // Beat 18, for example, lies in bar 4 and section 1; out of three chords it gets
                // the second.
                var bar = (int)(beat / beatsPerBar);
                // This also moves NextBeat on, which is what ends the loop.
                part.Play(ensemble, chords[bar % chords.Count], bar / barsPerSection, (int)(start - time), 60 / score.Tempo);
            }
        }
    }
}
