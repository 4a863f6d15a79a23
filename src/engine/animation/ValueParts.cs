/*
 * Turns the text of an animation track into curves of single numbers, one for each animated part
 * of a value. A table keyed by type holds functions that take values apart into a Vector4 and put
 * them together again; the generic record looks itself up there once for each type. ReadKeys finds
 * the wanted parts, lets TrackKeys cut the text into times and values, reads each value into a
 * small buffer and spreads its numbers over the curves.
 */
using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>How the values of a type that change smoothly are made of numbers.</summary>
/// <param name="Parts">A letter for each number.</param>
/// <param name="Split">Gives the numbers.</param>
/// <param name="Join">Makes a value of them.</param>
internal sealed record ValueParts<T>(string Parts, Func<T, Vector4> Split, Func<Vector4, T> Join)
{
    /// <summary>Null for types whose values only change in steps.</summary>
    public static ValueParts<T>? Instance { get; } = ValueParts.All.GetValueOrDefault(typeof(T)) as ValueParts<T>;

    /// <summary>Rotations are animated as angles.</summary>
    public bool IsRotation => typeof(T) == typeof(Quaternion);

    /// <returns>Null if there is no such part, or a text does not give its numbers.</returns>
    public CurveKeys? ReadKeys(string text, string part)
    {
        // An empty part means the whole value. Otherwise its letters must stand side by side in
        // Parts: for a Vector3 "yz" gives 1, but "xz" gives -1 and so null.
        var first = part.Length == 0 ? 0 : Parts.IndexOf(part, StringComparison.OrdinalIgnoreCase);

        if (first < 0 || TrackKeys.Split(text, out var isLinear) is not { } keys)
        {
            return null;
        }

        var curves = new List<CurveKey>[part.Length == 0 ? Parts.Length : part.Length];
        Span<float> numbers = stackalloc float[curves.Length];

        for (var i = 0; i < curves.Length; i++)
        {
            curves[i] = new List<CurveKey>(keys.Length);
        }

        foreach (var (time, value) in keys)
        {
            if (!read(value, numbers))
            {
                // One unreadable value drops the whole track, keys already read included.
                return null;
            }

            for (var i = 0; i < curves.Length; i++)
            {
                curves[i].Add(new CurveKey(time, numbers[i]));
            }
        }

        return new CurveKeys(Array.ConvertAll(curves, curve => new Curve(isLinear ? CurveText.Straight(curve) : curve)), first);
    }

    private static bool read(string text, Span<float> numbers)
    {
        // Only a whole colour goes through the colour parser. A part such as "a" or "rgb" asks for
        // fewer than four numbers and is read as plain numbers.
        if (typeof(T) != typeof(Color) || numbers.Length < 4)
        {
            return PlainValues.ReadNumbers(text, numbers);
        }

        var isColor = Color.TryParse(text, out var color);
        new Vector4(color.R, color.G, color.B, color.A).CopyTo(numbers);
        return isColor;
    }
}

internal static class ValueParts
{
    /// <summary>
    /// Each key must be the type argument of its record: Instance casts with "as", so a mismatch
    /// would silently give null.
    /// </summary>
    public static readonly Dictionary<Type, object> All = new()
    {
        [typeof(float)] = new ValueParts<float>("x", static value => new Vector4(value, 0, 0, 0), static numbers => numbers.X),
        [typeof(Vector2)] = new ValueParts<Vector2>("xy", static value => new Vector4(value, 0, 0), static numbers => new Vector2(numbers.X, numbers.Y)),
        [typeof(Vector3)] = new ValueParts<Vector3>("xyz", static value => new Vector4(value, 0), static numbers => numbers.AsVector3()),
        [typeof(Vector4)] = new ValueParts<Vector4>("xyzw", static value => value, static numbers => numbers),
        [typeof(Color)] = new ValueParts<Color>(
            "rgba", static value => new Vector4(value.R, value.G, value.B, value.A), static numbers => new Color(numbers.X, numbers.Y, numbers.Z, numbers.W)),
        [typeof(Quaternion)] = new ValueParts<Quaternion>(
            "xyz", static value => new Vector4(Rotations.ToEuler(value), 0), static numbers => Rotations.FromEuler(numbers.AsVector3())),
    };
}
