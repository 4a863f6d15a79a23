using System.Diagnostics;
using vrk.engine.content;
using vrk.engine.sound;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What a second of sound costs, in milliseconds of one processor.</summary>
public sealed class SoundSuite : ISuite
{
    public void Measure(Figures figures)
    {
        mix(figures);
        music(figures);
    }

    private static void mix(Figures figures)
    {
        using var game = new HeadlessGame();
        var controller = game.Add<SoundController>();
        controller.LoadsAtOnce = true;

        // Half of the voices at another pitch, which is more work.
        for (var i = 0; i < 32; i++)
        {
            controller.Add(new SoundItem { Name = $"{i}", Loops = true, PitchRange = i % 2, Clips = [new Noise()] });
            controller.Play($"{i}");
        }

        var second = new float[2 * ISoundSource.FrameRate];
        figures.Add("sound-mix", fastest(() => game.Host.Sound!.Read(second)), "ms", atMost: 20);
    }

    /// <summary>The menu's music, which is made while it plays.</summary>
    private static void music(Figures figures)
    {
        using var game = new HeadlessGame();
        game.Engine.Resources.Sources = [new FolderSource(Path.Combine(Repository.Root, "content"))];
        using var stream = game.Engine.Resources.Load<SoundClip>("sounds/music/menu")!.Open();

        // Long enough to be about the same each time.
        const int seconds = 40;
        var frames = new Vector2[seconds * ISoundSource.FrameRate];
        figures.Add("sound-music", fastest(() => stream.Read(frames), runs: 10) / seconds, "ms", atMost: 20);
    }

    /// <summary>Of many runs, so that other programs don't count.</summary>
    private static double fastest(Action work, int runs = 100)
    {
        var least = double.PositiveInfinity;

        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            least = Math.Min(least, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return least;
    }

    private sealed class Noise : SoundClip
    {
        public override long Frames => 5 * ISoundSource.FrameRate;

        public override SoundStream Open()
        {
            var chance = new Random(1);
            var frames = new Vector2[Frames];

            foreach (ref var frame in frames.AsSpan())
            {
                frame = new Vector2(chance.NextSingle() * 0.02f);
            }

            return new Recording(frames);
        }
    }
}
