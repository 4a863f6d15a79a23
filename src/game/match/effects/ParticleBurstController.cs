using vrk.engine.animation;

namespace vantrel.match.effects;

/// <summary>Lets clips send out particles, which don't come by themselves then.</summary>
public sealed class ParticleBurstController : Component
{
    [Authored]
    private ParticleEmitter[] particleObject = [];

    public void ParticleTrigger(int count) => Array.ForEach(particleObject, particles => particles.Emit(count));

    protected override void OnStarted() => Array.ForEach(particleObject, static particles => particles.Rate = 0);
}
