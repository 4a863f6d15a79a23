using System.Globalization;

namespace vrk.engine.sound.synth;

/// <summary>Walks along the pattern of a part and plays its notes.</summary>
internal sealed class PartPlayer(Part part, uint seed)
{
    /// <summary>In beats. Time has to go on whatever a file says.</summary>
    private readonly float step = Math.Max(part.Step, 1 / 16f);

    private readonly string[] pattern = part.Pattern.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    private readonly int from = Pitch.Parse(part.From);
    private int signs;

    /// <summary>When the next sign of the pattern is due, in beats from the beginning.</summary>
    public double NextBeat => (double)signs * step;

    /// <summary>Plays the next sign.</summary>
    public void Play(Ensemble ensemble, Chord chord, int section, int wait, float beat)
    {
        var sign = pattern[signs % pattern.Length];
        var chance = random((uint)signs * 4);
        signs++;

        if (sign == "." || part.Form[section % part.Form.Length] == '.' || chance < part.Gaps)
        {
            return;
        }

        int[] notes = sign switch
        {
            "all" => chord.Open(from),
            "bass" => [chord.Bass(from)],
            _ when int.TryParse(sign, NumberStyles.None, CultureInfo.InvariantCulture, out var number) => [chord.Note(number - 1, from)],
            _ => [Pitch.Parse(sign)],
        };

        var id = (uint)signs * 4;
        var volume = part.Volume / MathF.Sqrt(notes.Length) * (0.8f + (0.2f * random(id + 1)));
        var pan = part.Width * ((2 * random(id + 2)) - 1);

        foreach (var layer in part.Layers)
        {
            ensemble.Start(layer, notes, volume, pan, part.Hold * beat, wait, id);
        }
    }

    /// <summary>From 0 to 1, always the same for the same number.</summary>
    private float random(uint number)
    {
        var bits = (number * 2654435761) ^ (seed * 2246822519);
        bits = (bits ^ (bits >> 15)) * 2246822519;
        bits = (bits ^ (bits >> 13)) * 3266489917;
        return ((bits ^ (bits >> 16)) >> 8) / (float)(1 << 24);
    }
}
