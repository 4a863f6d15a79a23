namespace vrk.engine.content;

/// <summary>
/// Curves as files write them: "0 0, 0.5 1, 2 0" goes through these values at these times, at rest at each. A key may add
/// how steeply it arrives and leaves. In front may stand "linear" for straight lines and "loop" or "pingPong" for what
/// follows the last key.
/// </summary>
internal static class CurveText
{
    public static bool TryParse(string text, out object? value)
    {
        value = null;
        var rest = text.AsSpan().Trim();
        var isLinear = false;
        var end = CurveEnd.Clamp;

        while (rest.Length > 0 && char.IsAsciiLetter(rest[0]))
        {
            var length = rest.IndexOf(' ');
            var word = length < 0 ? rest : rest[..length];
            rest = rest[word.Length..].TrimStart();

            switch (word)
            {
                case "linear":
                    isLinear = true;
                    break;
                case "loop":
                    end = CurveEnd.Loop;
                    break;
                case "pingPong":
                    end = CurveEnd.PingPong;
                    break;
                default:
                    return false;
            }
        }

        var keys = new List<CurveKey>();
        Span<float> numbers = stackalloc float[4];

        foreach (var range in rest.Split(','))
        {
            numbers.Clear();

            if (!PlainValues.ReadNumbers(rest[range], numbers[..2]) && (isLinear || !PlainValues.ReadNumbers(rest[range], numbers)))
            {
                return false;
            }

            keys.Add(new CurveKey(numbers[0], numbers[1], numbers[2], numbers[3]));
        }

        value = new Curve(isLinear ? Straight(keys) : keys) { Before = end, After = end };
        return true;
    }

    /// <summary>The same keys with straight lines between them.</summary>
    public static IEnumerable<CurveKey> Straight(List<CurveKey> keys)
    {
        for (var i = 0; i < keys.Count; i++)
        {
            var arriving = i > 0 ? slope(keys[i - 1], keys[i]) : 0;
            var leaving = i < keys.Count - 1 ? slope(keys[i], keys[i + 1]) : 0;
            yield return keys[i] with { InTangent = arriving, OutTangent = leaving };
        }
    }

    private static float slope(in CurveKey from, in CurveKey to) =>
        to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}
