/*
 * Tests how particles are born, move and end, by running frames of chosen lengths and reading the
 * emitter's Particles after them. The emitters come from make, whose rate, lifetime and limit the
 * expected counts rest on; a test overrides what it needs before the first frame. That first frame
 * only starts an emitter and gives its burst, while the rate counts from the second frame on.
 */
using vrk.engine.animation;
using vrk.testing;

namespace vrk.engine.tests.animation;

public sealed class ParticleEmitterTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Two particles come in each frame of a quarter second, and one more at the start of each second; they live for one and a
    /// half. There are nine at most.
    /// </summary>
    [Theory]
    [InlineData("looping", "1 3 5 7 9 9 9")]
    [InlineData("once", "1 3 5 7 9 9 8 6 4 2 0")]
    [InlineData("stopped", "1 3 5 5 5 5 4 2 0")]
    [InlineData("cleared", "1 3 2 4 7")]
    [InlineData("emit", "1 3 9 9 9")]
    [InlineData("deactivated", "1 3 1 3 5")]
    public void Particles_ComeWithTheRateAndInBursts_AndLiveTheirTime(string how, string expected)
    {
        // In the "once" row, 9 is reached at second 1 without a second burst. At 1.5 the first
        // burst's particle dies, leaving 8, and then two go in each frame.
        var emitter = make();
        emitter.Loops = how != "once";
        var counts = new List<int>();

        foreach (var _ in expected.Split(' '))
        {
            game.RunFrame(0.25);
            counts.Add(emitter.Particles.Length);

            // The act follows the count, so it first shows in the next number. After "cleared", 2,
            // 4 and 7 follow: the clock runs on, and the burst at second 1 adds the odd one.
            // "deactivated" starts over with 1.
            if (counts.Count == (how == "stopped" ? 3 : 2))
            {
                act(emitter, how);
            }
        }

        Assert.Equal(expected, string.Join(' ', counts));
        Assert.Equal(counts[^1] > 0, emitter.IsAlive);
    }

    [Fact]
    public void Particle_FallsSlowsDownAndBouncesOffTheFloor()
    {
        var emitter = make();
        emitter.Object.Transform.Position = new Vector3(0, 10, 0);
        (emitter.Rate, emitter.Spread, emitter.Velocity, emitter.Gravity) = (0, 0, Vector2.Zero, new Vector3(0, -8, 0));
        emitter.SizeOverLife = Curve.Linear(0, 1, 1, 0);
        emitter.Colors.AddRange([Color.White, Color.Black]);
        emitter.Floor = new SceneObject().Transform;
        emitter.Floor.Position = new Vector3(0, 9, 0);

        game.RunFrame();
        game.RunFrame(0.5);
        var fallen = emitter.Particles[0];
        game.RunFrame(0.25);
        var bounced = emitter.Particles[0];

        // Half a second at -8 gives a speed of -4 and a way of -1. Positions are relative to the
        // emitter at height 10, so the floor at 9 lies at -1, just reached but not yet bounced
        // off.
        Assert.Equal((new Vector3(0, -1, 0), new Vector3(0, -4, 0)), (fallen.Position, fallen.Velocity));
        // Without the floor, the particle would be at -2.25 with a speed of -6. Half of the 1.25
        // below the floor and half of the speed come back: -1 + 0.625 = -0.375, and 3.
        Assert.Equal((new Vector3(0, -0.375f, 0), new Vector3(0, 3, 0)), (bounced.Position, bounced.Velocity));
        // The age is 0.5 of 1.5, a third of the life, so two thirds of size and of white are left.
        Assert.Equal(10 * 2 / 3f, fallen.Size, 0.001f);
        Assert.Equal(2 / 3f, fallen.Color.G, 0.001f);

        // Without bounce, the floor ends a particle. The new one is only halfway through its life
        // after 0.75 seconds, so its age can't be what removes it.
        emitter.Bounce = 0;
        emitter.Play();
        game.RunFrame(0);
        game.RunFrame(0.75);
        Assert.Equal(0, emitter.Particles.Length);
    }

    [Fact]
    public void Seed_DecidesWhereParticlesGo_AndTheWorldKeepsThem()
    {
        var (first, second, other) = (make(), make(), make());
        (first.Seed, second.Seed, other.Seed) = (5, 5, 6);
        (first.InWorld, second.Spread, first.Spread) = (true, 180, 180);

        game.RunFrame();
        game.RunFrame(0.1);
        var before = first.Particles[0].Position;
        first.Transform.Position = new Vector3(100, 0, 0);
        // A frame of no length shows the effect of the move alone, as particles don't fly on in
        // it.
        game.RunFrame(0);

        Assert.Equal(before, first.Particles[0].Position);
        // One position is in the world and the other relative to its emitter; they agree because
        // the first emitter stood at the origin when the particle was born.
        Assert.Equal(second.Particles[0].Position, first.Particles[0].Position);
        Assert.NotEqual(other.Particles[0].Position, first.Particles[0].Position);
    }

    private static void act(ParticleEmitter emitter, string how)
    {
        // "looping" and "once" match no case and just run on.
        switch (how)
        {
            case "stopped":
                emitter.Stop();
                break;
            case "cleared":
                emitter.Clear();
                break;
            case "emit":
                emitter.Emit(4);
                break;
            case "deactivated":
                emitter.SetActive(false);
                emitter.SetActive(true);
                break;
        }
    }

    /// <summary>Otherwise what flies quickly would leave a heap in each frame.</summary>
    [Fact]
    public void ParticlesThatStayBehind_LieAllAlongTheWay()
    {
        var emitter = make();
        (emitter.InWorld, emitter.Rate, emitter.Velocity, emitter.Most) = (true, 40, Vector2.Zero, 100);
        emitter.Bursts.Clear();

        for (var x = 0; x <= 2; x++)
        {
            emitter.Transform.Position = new Vector3(x, 0, 0);
            game.RunFrame(0.25);
        }

        var places = emitter.Particles.ToArray().Select(static particle => particle.Position.X).Order().ToArray();
        Assert.InRange(places.Length, 20, 40);
        // Ten particles come in a quarter second while the emitter goes one unit, so neighbours
        // lie about 0.1 apart.
        Assert.All(places.Skip(10).Zip(places.Skip(11)), static pair => Assert.InRange(pair.Second - pair.First, 0.05f, 0.15f));
    }

    [Fact]
    public void EmitterThatStartsAgainElsewhere_LeavesNothingOnTheWayThere()
    {
        var emitter = make();
        (emitter.InWorld, emitter.Velocity, emitter.Lifetime) = (true, Vector2.Zero, new Vector2(0.5f));
        game.RunFrames(2);
        emitter.Stop();
        // A second outlasts the lifetime of 0.5, so nothing old is left to be found at 0 later on.
        game.RunFrame(1);

        emitter.Transform.Position = new Vector3(100, 0, 0);
        emitter.Play();
        game.RunFrame(0.4);

        Assert.NotEqual(0, emitter.Particles.Length);
        // Births spread along the way from 0, as in the test above, would give places below 100.
        Assert.All(emitter.Particles.ToArray(), static particle => Assert.Equal(100, particle.Position.X));
    }

    /// <summary>
    /// A rate of 8 gives two particles in a quarter second, and a limit of 9 is low enough for the
    /// counts to run into it.
    /// </summary>
    private ParticleEmitter make()
    {
        var emitter = game.Add<ParticleEmitter>();
        (emitter.Rate, emitter.Lifetime, emitter.Most) = (8, new Vector2(1.5f), 9);
        emitter.Bursts.Add(new ParticleBurst { Count = 1 });
        return emitter;
    }
}
