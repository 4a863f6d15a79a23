using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace vrk.engine.sound.synth;

/// <summary>The wave shapes over phases from 0 to 1, eight at a time.</summary>
internal static class Oscillator
{
    /// <summary>The sine of a phase in whole turns: a polynomial that is exact to a few millionths.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Sine(Vector256<float> phase)
    {
        var x = phase - Vector256.Round(phase);

        // Mirrored at a quarter turn, since near zero a short polynomial does.
        var mirrored = Vector256.CopySign(Vector256.Create(0.5f), x) - x;
        x = Vector256.ConditionalSelect(Vector256.GreaterThan(Vector256.Abs(x), Vector256.Create(0.25f)), mirrored, x);

        var square = x * x;
        var sum = Vector256.Create(42.058694f);
        sum = (sum * square) - Vector256.Create(76.705860f);
        sum = (sum * square) + Vector256.Create(81.605249f);
        sum = (sum * square) - Vector256.Create(41.341702f);
        sum = (sum * square) + Vector256.Create(6.2831853f);
        return sum * x;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Triangle(Vector256<float> phase) =>
        Vector256<float>.One - (4 * Vector256.Abs(phase - Vector256.Create(0.5f)));

    /// <param name="phase">Where each wave is.</param>
    /// <param name="step">How far it moves within a frame: its corner is rounded that much, as a sharp one would add false tones.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Saw(Vector256<float> phase, Vector256<float> step)
    {
        var after = Vector256.Max(Vector256<float>.One - (phase / step), Vector256<float>.Zero);
        var before = Vector256.Max(Vector256<float>.One - ((Vector256<float>.One - phase) / step), Vector256<float>.Zero);
        return (2 * phase) - Vector256<float>.One + (after * after) - (before * before);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Square(Vector256<float> phase, Vector256<float> step) =>
        Saw(phase, step) - Saw(Wrap(phase + Vector256.Create(0.5f)), step);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Noise(ref Vector256<uint> state)
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return Vector256.ConvertToSingle(state.AsInt32()) * (1f / int.MaxValue);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Wrap(Vector256<float> phase) => phase - Vector256.Floor(phase);
}
