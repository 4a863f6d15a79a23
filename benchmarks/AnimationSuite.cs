using vrk.engine.animation;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// What a frame with a thousand animators costs, against plain code that sets the same members of the same objects.
/// </summary>
public sealed class AnimationSuite : ISuite
{
    private const int count = 1000;

    public void Measure(Figures figures)
    {
        // An idle animator writes the end of its clip every frame, a playing one works its members out anew.
        measure(figures, "idle-animators", 40, CurveEnd.Clamp);
        measure(figures, "playing-animators", 100, CurveEnd.Loop);
    }

    private static void measure(Figures figures, string name, double atMost, CurveEnd end)
    {
        using var game = new HeadlessGame();
        var controller = new AnimatorController
        {
            Bools = { "On" },
            States = { new() { Name = "Off", Clip = makeClip(end) }, new() { Name = "On", When = { "On" } } },
        };
        var lamps = new Lamp[count];

        for (var i = 0; i < count; i++)
        {
            lamps[i] = game.Add<Lamp>();
            lamps[i].Object.AddComponent<Animator>().Controller = controller;
        }

        // Longer than the clip.
        game.RunFrames(60);
        figures.Ratio(name, atMost, frame, () =>
        {
            foreach (var lamp in lamps)
            {
                lamp.Glow = 1;
                lamp.Light = Color.White;
                lamp.Transform.LocalPosition = Vector3.One;
                lamp.SetActive(true);
            }
        });
        figures.Allocation(name + "-allocation", 0, frame);

        void frame() => game.Engine.RunFrame(HeadlessGame.FrameTime);
    }

    private static AnimationClip makeClip(CurveEnd end) => new()
    {
        End = end,
        Tracks =
        {
            new() { Member = "Lamp.Glow", Keys = "0 0, 1 1" },
            new() { Member = "Lamp.Light", Keys = "0 #000000, 1 #FFFFFF" },
            new() { Member = "Transform.LocalPosition", Keys = "0 0 0 0, 1 1 1 1" },
            new() { Member = "Active", Keys = "0 true" },
        },
    };

    private sealed class Lamp : Component
    {
        [Authored]
        public float Glow { get; set; }

        [Authored]
        public Color Light { get; set; }
    }
}
