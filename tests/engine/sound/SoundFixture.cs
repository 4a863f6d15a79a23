using System.Runtime.InteropServices;
using vrk.engine.sound;
using vrk.testing;

namespace vrk.engine.tests.sound;

/// <summary>A game with a sound controller, and the ear of its player.</summary>
public sealed class SoundFixture : IDisposable
{
    private Vector2 last;

    public SoundFixture(params ReadOnlySpan<SoundCategory> categories)
    {
        var owner = new SceneObject("sound");
        owner.SetActive(false);
        Controller = owner.AddComponent<SoundController>();
        Controller.Categories.AddRange(categories);
        owner.SetActive(true);
        Controller.LoadsAtOnce = true;
        Controller.Random = new Random(1);
    }

    public HeadlessGame Game { get; } = new();

    public SoundController Controller { get; }

    /// <summary>The largest step from one frame to the next so far: what is heard as a click.</summary>
    public float LargestStep { get; private set; }

    public SoundItem Add(string name, params ReadOnlySpan<SoundClip> clips)
    {
        var item = new SoundItem { Name = name, Spacing = 0 };
        item.Clips.AddRange(clips);
        Controller.Add(item);
        return item;
    }

    /// <summary>Runs the game for so long and returns what was heard.</summary>
    public Vector2[] Hear(double seconds)
    {
        var heard = new List<Vector2>();

        for (; seconds > 0.001; seconds -= HeadlessGame.FrameTime)
        {
            var frames = new Vector2[(int)Math.Round(Math.Min(seconds, HeadlessGame.FrameTime) * ISoundSource.FrameRate)];
            Game.Host.Sound!.Read(MemoryMarshal.Cast<Vector2, float>(frames.AsSpan()));
            heard.AddRange(frames);
            Game.RunFrame();
        }

        foreach (var frame in heard)
        {
            var step = Vector2.Abs(frame - last);
            LargestStep = Math.Max(LargestStep, Math.Max(step.X, step.Y));
            last = frame;
        }

        return [.. heard];
    }

    /// <summary>The level after so long.</summary>
    public Vector2 HearLevel(double seconds = 0.2) => Hear(seconds)[^1];

    public void Dispose() => Game.Dispose();
}
