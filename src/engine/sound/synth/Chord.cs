namespace vrk.engine.sound.synth;

/// <summary>A chord by its usual name, such as "Dm9", "Bbmaj7" or "F/A".</summary>
internal sealed class Chord
{
    private static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["6"] = [0, 4, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["9"] = [0, 2, 4, 7, 10],
        ["m6"] = [0, 3, 7, 9],
        ["m7"] = [0, 3, 7, 10],
        ["m9"] = [0, 2, 3, 7, 10],
        ["m11"] = [0, 3, 5, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["maj9"] = [0, 2, 4, 7, 11],
        ["add9"] = [0, 2, 4, 7],
        ["madd9"] = [0, 2, 3, 7],
        ["sus2"] = [0, 2, 7],
        ["sus4"] = [0, 5, 7],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
    };

    private readonly int root;
    private readonly int[] pitches;

    public Chord(string name)
    {
        var slash = name.IndexOf('/');
        var upper = slash < 0 ? name : name[..slash];
        root = Pitch.ParseClass(upper, out var length);

        if (!kinds.TryGetValue(upper[length..], out var steps))
        {
            throw new FormatException($"\"{name}\" is no chord: after the note comes one of {string.Join(", ", kinds.Keys.Skip(1))}.");
        }

        pitches = Array.ConvertAll(steps, step => (root + step) % 12);
        root = slash < 0 ? root : Pitch.ParseClass(name.AsSpan(slash + 1), out _);
    }

    /// <summary>The chord's lowest note at or above the given one.</summary>
    public int Bass(int from) => from + above(root, from);

    /// <summary>The chord's notes from the given one upwards, the nearest being number 0.</summary>
    public int Note(int number, int from)
    {
        Span<int> distances = stackalloc int[pitches.Length];

        for (var i = 0; i < pitches.Length; i++)
        {
            distances[i] = above(pitches[i], from);
        }

        distances.Sort();
        return from + distances[number % pitches.Length] + (12 * (number / pitches.Length));
    }

    /// <summary>All notes over two octaves, no two of them close together. A rich chord leaves its root to the bass.</summary>
    public int[] Open(int from)
    {
        var count = pitches.Length;
        var notes = new int[count];

        for (var i = 0; i < count; i++)
        {
            // Every second note, and on the way up again the others.
            notes[i] = Note((2 * i) + (count % 2 == 0 && 2 * i >= count ? 1 : 0), from);
        }

        return count > 4 ? Array.FindAll(notes, note => (note - root) % 12 != 0) : notes;
    }

    private static int above(int pitch, int from) => (((pitch - from) % 12) + 12) % 12;
}
