using System.Globalization;

namespace vantrel.testing.curious;

/// <summary>One thing that a <see cref="CuriousPlayer"/> does. Written down and read again it is the same.</summary>
/// <param name="What">Names it, such as "press": one of the <see cref="Deeds"/>.</param>
/// <param name="Number">How long the player waits before it, in frames, or what their chance begins with.</param>
/// <param name="Target">The control's path, or what is typed.</param>
public readonly record struct CuriousStep(string What, int Number = 0, string Target = "")
{
    public static CuriousStep Parse(string line)
    {
        ArgumentNullException.ThrowIfNull(line);
        var parts = line.Trim().Split(' ', 3);
        return new CuriousStep(
            parts[0], parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0, parts.Length > 2 ? parts[2] : "");
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{What} {Number} {Target}").TrimEnd();
}
