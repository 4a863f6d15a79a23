namespace vrk.engine.animation;

/// <summary>
/// The part of a frame in which animators and clip players write their members, then make the calls of their clips, then
/// emitters move their particles.
/// </summary>
internal sealed class AnimationPass(Engine game)
{
    /// <summary>Clips whose first call makes something with such a clip would otherwise stop the frame for good.</summary>
    private const int mostRounds = 16;

    private readonly StepList players = new();
    private readonly StepList emitters = new();
    private int seeds;

    public DueCalls Calls { get; } = new();

    public void Join(TimedComponent component) => (component is ParticleEmitter ? emitters : players).Add(component);

    /// <summary>Another number each time, but the same ones in every game.</summary>
    public int NextSeed() => ++seeds;

    /// <summary>
    /// Steps everything that has not had its step in this frame. What the calls bring to life is prepared and gets its own.
    /// </summary>
    public void Run()
    {
        for (var round = 1; ; round++)
        {
            players.Step(game.Clock);
            Calls.Make(0);
            emitters.Step(game.Clock);

            if (!players.HasNew && !emitters.HasNew)
            {
                return;
            }

            if (round == mostRounds)
            {
                Log.Error($"Clips kept making new animations {mostRounds} times in a row. The rest waits for the next frame.");
                return;
            }

            game.FrameHooks.Prepare();
        }
    }
}
