/*
 * Checks sounds that are computed rather than recorded. A SoundRecipe has an end and a SoundScore
 * goes on without one, but both are clips, so the read helper opens either and takes as many
 * frames as it is asked for. The tests then compare whole runs of frames or count their waves.
 */
using vrk.engine.sound;
using vrk.engine.sound.synth;

namespace vrk.engine.tests.sound;

public sealed class SynthTests
{
    [Fact]
    public void ARecipe_AlwaysComesOutTheSame()
    {
        // Noise, room and echo are included because these are the parts where chance or leftover
        // state could make two readings differ.
        var recipe = new SoundRecipe
        {
            Room = 0.4f,
            Echo = 0.3f,
            Layers = [new Layer { Notes = "A3 E4", Step = 0.1f }, new Layer { Wave = Wave.Noise, Filter = Filter.Band }],
        };

        // One frame more than the recipe has is asked for, so a stream that runs on too long shows
        // in the length.
        var first = read(recipe, (int)recipe.Frames + 1);

        Assert.Equal(recipe.Frames, first.Length);
        Assert.Equal(first, read(recipe, first.Length));
    }

    [Theory]
    [InlineData("A4", 440)]
    [InlineData("C4", 261.63)]
    [InlineData("Bb3", 233.08)]
    [InlineData("F#5", 739.99)]
    public void Notes_HaveTheirPitch(string note, double frequency)
    {
        foreach (var wave in new[] { Wave.Sine, Wave.Triangle, Wave.Saw, Wave.Square })
        {
            // The note is held for a second, and 48,000 frames are one second, so the number of
            // waves is the frequency. A wave cut off at either end may be missed, hence the
            // tolerance of one.
            var frames = read(new SoundRecipe { Layers = [new Layer { Wave = wave, Notes = note, Hold = 1, Decay = 0.01f }] }, 48000);
            var waves = frames.Zip(frames.Skip(1)).Count(pair => pair.First.X < 0 && pair.Second.X >= 0);
            Assert.Equal(frequency, waves, 1.0);
        }
    }

    /// <summary>The music knows no end, and its notes are where its chords put them, however it is read.</summary>
    [Fact]
    public void AScore_GoesOnTheSameHoweverItIsRead()
    {
        var score = new SoundScore
        {
            Tempo = 240,
            Chords = "Dm Bbmaj7",
            Volume = 0.5f,
            Parts = [new Part { Pattern = "1 . 2 all bass", Gaps = 0.2f, Width = 1, Layers = [new Layer { Decay = 0.2f }] }],
        };
        var whole = read(score, 200_000);
        using var stream = score.Open();
        var parts = new List<Vector2>();

        // The sizes run 1, 8, 57, 400, 2801, 4608 and so on, between 1 and 5000, so the pieces end
        // at uneven places within the notes.
        for (var size = 1; parts.Count < whole.Length; size = (size * 7 % 5000) + 1)
        {
            var part = new Vector2[Math.Min(size, whole.Length - parts.Count)];
            stream.Read(part);
            parts.AddRange(part);
        }

        Assert.All(whole.Zip(parts), pair => Assert.Equal(0, (pair.First - pair.Second).Length(), 1e-4f));
        // Sound in the last quarter shows that the score has not run out.
        Assert.Contains(whole[^50_000..], frame => frame.Length() > 0.05f);
    }

    /// <summary>
    /// A letter that is no note, an octave without a letter and a letter without an octave. The
    /// text is read when the recipe is opened, so the error comes from Open.
    /// </summary>
    [Theory]
    [InlineData("H4")]
    [InlineData("4")]
    [InlineData("D")]
    public void AWrongNote_IsNamed(string note)
    {
        var recipe = new SoundRecipe { Layers = [new Layer { Notes = note }] };

        Assert.Contains($"\"{note}\"", Assert.Throws<FormatException>(() => recipe.Open()).Message);
    }

    private static Vector2[] read(SoundClip clip, int frames)
    {
        using var stream = clip.Open();
        var read = new Vector2[frames];
        return read[..stream.Read(read)];
    }
}
