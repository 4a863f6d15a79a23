/*
 * Loads the sound controller from the real content folder and measures each distinct clip that its
 * items refer to. The clips are read in parallel; faultsOf yields one sentence for each limit a
 * clip breaks, and these are gathered so that a single failure lists them all. The order in which
 * they arrive varies, so they are sorted for the message.
 */
using System.Collections.Concurrent;
using vrk.engine.host;
using vrk.engine.sound;
using vrk.engine.sound.synth;
using vrk.testing;

namespace vrk.engine.tests.sound;

/// <summary>Listens to everything in "content/sounds" and measures what an ear would mind.</summary>
public sealed class SoundContentTests
{
    [Fact]
    public void EverySound_IsCleanAndSoft()
    {
        using var game = new Engine(new HeadlessHost(Path.GetTempPath(), Path.Combine(Repository.Root, "content")));
        var controller = game.Resources.Load<SoundController>("audiocontroller")!;
        var clips = controller.Items.SelectMany(item => item.Clips).Distinct().ToArray();
        var faults = new ConcurrentBag<string>();
        Assert.NotEmpty(clips);

        Parallel.ForEach(clips, clip =>
        {
            foreach (var fault in faultsOf(clip))
            {
                faults.Add($"{clip.Name} {fault}");
            }
        });

        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    private static IEnumerable<string> faultsOf(SoundClip clip)
    {
        // Longer clips are measured by their first 16 seconds only, which bounds the memory and
        // time each one takes.
        const int longest = 16 * ISoundSource.FrameRate;

        var frames = new Vector2[(int)Math.Min(clip.Frames, longest)];
        using var stream = clip.Open();
        stream.Read(frames);

        var peak = frames.Max(frame => Math.Max(Math.Abs(frame.X), Math.Abs(frame.Y)));
        var offset = frames.Aggregate((sum, frame) => sum + frame).Length() / frames.Length;
        var loudness = Loudness.Measure(frames);
        var wanted = clip is SoundRecipe recipe ? recipe.Loudness : -14;

        // The limits are written as "not below" because a comparison with NaN is false: a
        // measurement that is not a number is reported and does not slip through.
        if (!(peak < 0.89f))
        {
            yield return $"has a peak of {peak}";
        }

        if (!(offset < 0.001f))
        {
            yield return $"is off centre by {offset}";
        }

        if (!(Math.Abs(loudness - wanted) < 3))
        {
            yield return $"is {loudness} dB loud, not {wanted}";
        }

        // The last frame is the end of the clip only if the clip was read whole, so the end of a
        // longer one is not judged.
        if (!(frames[0].Length() < 0.01f && (clip.Frames > longest || frames[^1].Length() < 0.001f)))
        {
            yield return "begins or ends with a click";
        }

        if (highs(frames) is var share and not < 0.06)
        {
            yield return $"is harsh: {share:P0} of it lies above 6 kHz";
        }
    }

    /// <summary>The share of the energy above 6 kHz.</summary>
    private static double highs(Vector2[] frames)
    {
        // Two gentle filters in a row, each letting through what is left after its average.
        const float weight = 0.54f;

        double all = 0;
        double high = 0;
        Vector2 first = default;
        Vector2 second = default;

        foreach (var frame in frames)
        {
            // The average follows slow changes, so a steady signal soon leaves nothing in the
            // rest. A first frame of 1 gives an average of 0.54 and a rest of 0.46; the second
            // filter leaves about 0.21 of that.
            first += weight * (frame - first);
            var rest = frame - first;
            second += weight * (rest - second);
            high += (rest - second).LengthSquared();
            all += frame.LengthSquared();
        }

        // A silent clip gives 0 / 0, which is NaN, and the caller's "not < 0.06" reports it too.
        return high / all;
    }
}
