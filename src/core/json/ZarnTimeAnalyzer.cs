/*
 * Reads a ZarnTime from one long, and never returns false, so the general form isn't tried.
 */
using System.Text.Json;

namespace vrk.core.json;

public sealed class ZarnTimeAnalyzer() : VrkTypeAnalyzer(typeof(ZarnTime))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = new ZarnTime(VrkModelAnalyzer.ConsumeValue<long>(ref tokens));
        return true;
    }
}
