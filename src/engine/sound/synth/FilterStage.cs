using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace vrk.engine.sound.synth;

/// <summary>A filter for eight tones that stays calm while its cut-off moves.</summary>
internal struct FilterStage
{
    private Vector256<float> low;
    private Vector256<float> band;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> Next(Filter filter, Vector256<float> sample, in FilterSetting setting)
    {
        var newBand = setting.Weight * (band + (setting.Pace * (sample - low)));
        var newLow = low + (setting.Pace * newBand);
        band = (2 * newBand) - band;
        low = (2 * newLow) - low;

        return filter switch
        {
            Filter.Low => newLow,
            Filter.Band => setting.Damping * newBand,
            _ => sample - (setting.Damping * newBand) - newLow,
        };
    }
}

/// <summary>What a cut-off and a resonance mean for the sums in a filter.</summary>
internal readonly struct FilterSetting
{
    public readonly float Pace;
    public readonly float Damping;
    public readonly float Weight;

    public FilterSetting(float cutoff, float resonance)
    {
        Pace = MathF.Tan(MathF.PI * Math.Clamp(cutoff, 10, 20000) / ISoundSource.FrameRate);
        Damping = 1 / resonance;
        Weight = 1 / (1 + (Pace * (Pace + Damping)));
    }
}
