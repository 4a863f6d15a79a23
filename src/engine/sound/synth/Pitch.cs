using System.Globalization;

namespace vrk.engine.sound.synth;

/// <summary>Notes by name, such as "D4", "F#3" or "Bb5", and their frequencies. A4 has 440 hertz and the number 69.</summary>
internal static class Pitch
{
    private static readonly int[] steps = [9, 11, 0, 2, 4, 5, 7];

    public static float Frequency(float note) => 440 * Ratio(note - 69);

    public static float Ratio(float semitones) => MathF.Pow(2, semitones / 12);

    public static int Parse(ReadOnlySpan<char> name)
    {
        var pitch = ParseClass(name, out var length);
        return int.TryParse(name[length..], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var octave)
            ? pitch + (12 * (octave + 1))
            : throw new FormatException($"\"{name}\" is no note: write its letter, # or b, and its octave, such as \"F#4\".");
    }

    /// <summary>The note within its octave, from C, and how many letters name it.</summary>
    public static int ParseClass(ReadOnlySpan<char> name, out int length)
    {
        if (name.IsEmpty || name[0] is < 'A' or > 'G')
        {
            throw new FormatException($"\"{name}\" does not begin with a note from A to G.");
        }

        var shift = name.Length < 2 ? 0 : name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0;
        length = shift == 0 ? 1 : 2;
        return steps[name[0] - 'A'] + shift;
    }
}
