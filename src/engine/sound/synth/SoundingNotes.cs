/*
 * Renders up to eight notes at once, one in each lane of a vector. Add gives a note its lane; Play
 * lets the wait run out, then cuts the frames into strides, for each of which pitch, cutoff and
 * loudness are worked out once. Phases, noise, filter stages and loudness carry over from stride
 * to stride, so the calls have to follow each other in time.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace vrk.engine.sound.synth;

/// <summary>Up to eight notes of a layer that begin together, while they sound.</summary>
internal sealed class SoundingNotes(Layer layer, float hold, int wait, uint seed)
{
    /// <summary>Pitch, volume and filter move in steps of so many frames.</summary>
    private const int stride = 32;

    private readonly int length = (int)((layer.Attack + hold + layer.Decay) * ISoundSource.FrameRate);
    private int count;
    private int wait = wait;
    private int age;
    private float loudness;

    /// <summary>The pitch, as turns for each frame. Lanes without a note turn too, silently.</summary>
    private Vector256<float> pace = Vector256.Create(0.01f);
    /// <summary>
    /// Both stay zero in lanes without a note, which mutes them. The pace there must not be zero
    /// too: Saw divides by it, and 0 / 0 gives NaN, which no volume can mute.
    /// </summary>
    private Vector256<float> left;
    private Vector256<float> right;
    private Vector256<float> phase;
    private Vector256<float> shakePhase;
    /// <summary>
    /// Each lane starts from another number. The lowest bit is set because Noise would never get
    /// away from zero.
    /// </summary>
    private Vector256<uint> noise = (Vector256<uint>.Indices + Vector256.Create(seed)) * 2654435761 | Vector256<uint>.One;
    private FilterStage first;
    private FilterStage second;

    /// <summary>
    /// To be asked before Add, which does not check for a free lane itself.
    /// </summary>
    public bool IsFull => count == Vector256<float>.Count;

    public bool IsOver => age >= length;

    /// <param name="frequency">In hertz.</param>
    /// <param name="volume">Beside that of the layer.</param>
    /// <param name="pan">From −1, left, to 1, right.</param>
    public void Add(float frequency, float volume, float pan)
    {
        pace = pace.WithElement(count, frequency / ISoundSource.FrameRate);
        // The squares of both sides add up to the same for any pan, so a note keeps its power as
        // it moves: 1 and 1 in the middle, 0 and 1.41 at the far right.
        left = left.WithElement(count, volume * MathF.Sqrt(1 - pan));
        right = right.WithElement(count, volume * MathF.Sqrt(1 + pan));
        count++;
    }

    /// <summary>Adds what comes next to the frames.</summary>
    public void Play(Span<Vector2> frames)
    {
        if (wait >= frames.Length)
        {
            // With a wait of 700 and blocks of 512, the first block leaves 188 and the notes begin
            // at frame 188 of the second.
            wait -= frames.Length;
            return;
        }

        frames = frames[wait..];
        wait = 0;

        while (frames.Length > 0 && !IsOver)
        {
            var part = frames[..Math.Min(stride, frames.Length)];
            play(part);
            age += part.Length;
            frames = frames[part.Length..];
        }
    }

    private void play(Span<Vector2> frames)
    {
        var time = (float)age / ISoundSource.FrameRate;
        var step = pace * pitchAt(time);
        var setting = new FilterSetting(cutoffAt(time), layer.Resonance);
        // Dividing by a whole turn in radians makes this an offset in turns, as phases are. It
        // falls to a thousandth within ShakeDecay.
        var shake = layer.Shake * MathF.Exp(-6.9f * time / layer.ShakeDecay) / MathF.Tau;
        // The loudness at the stride's end, approached evenly frame by frame, as a jump between
        // strides would click.
        var to = loudnessAt(time + ((float)frames.Length / ISoundSource.FrameRate));
        var change = (to - loudness) / frames.Length;

        // Copies, which the processor can keep at hand.
        var (at, shakeAt, one, two) = (phase, shakePhase, first, second);
        var shakeStep = step * layer.ShakeRatio;

        foreach (ref var frame in frames)
        {
            var samples = sample(shake > 0 ? at + (shake * Oscillator.Sine(shakeAt)) : at, step);

            if (layer.Filter != Filter.None)
            {
                samples = two.Next(layer.Filter, one.Next(layer.Filter, samples, setting), setting);
            }

            at = Oscillator.Wrap(at + step);
            shakeAt = Oscillator.Wrap(shakeAt + shakeStep);
            samples *= loudness;
            frame += Lanes.Sum(samples * left, samples * right);
            loudness += change;
        }

        (phase, shakePhase, first, second) = (at, shakeAt, one, two);
        // Set outright, to drop the rounding errors of the many small additions.
        loudness = to;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Vector256<float> sample(Vector256<float> at, Vector256<float> step) => layer.Wave switch
    {
        Wave.Sine => Oscillator.Sine(at),
        Wave.Triangle => Oscillator.Triangle(at),
        Wave.Saw => Oscillator.Saw(at, step),
        Wave.Square => Oscillator.Square(at, step),
        _ => Oscillator.Noise(ref noise),
    };

    private float pitchAt(float time)
    {
        var vibrato = layer.Vibrato == 0 ? 0 : layer.Vibrato * MathF.Sin(MathF.Tau * time * layer.VibratoRate);
        // In semitones: a bend of 12 begins an octave up and is down to about 0.2 after BendTime.
        var bend = layer.Bend == 0 ? 0 : layer.Bend * MathF.Exp(-4 * time / layer.BendTime);
        return Pitch.Ratio(vibrato + bend);
    }

    /// <summary>
    /// Moves by equal ratios, as the ear hears pitch: from 800 to 200 it passes 400 at half of
    /// SweepTime, then stays at 200.
    /// </summary>
    private float cutoffAt(float time) =>
        layer.CutoffEnd == 0
            ? layer.Cutoff
            : layer.Cutoff * MathF.Pow(layer.CutoffEnd / layer.Cutoff, Math.Min(time / layer.SweepTime, 1));

    private float loudnessAt(float time)
    {
        // Without an attack this is skipped, and so is the division by zero.
        if (time < layer.Attack)
        {
            var way = time / layer.Attack;
            return way * way * (3 - (2 * way));
        }

        // A thousandth is silence: from there it goes to nothing.
        time -= layer.Attack + hold;
        return time <= 0 ? 1 : Math.Max((MathF.Exp(-6.9f * time / layer.Decay) - 0.001f) / 0.999f, 0);
    }
}
