using vrk.engine.animation;

namespace vantrel.match.effects;

/// <summary>Has the particles at and below its object grow with it. By themselves only the places where they come do.</summary>
public sealed class ScaleParticleEffect : Component
{
    private readonly List<(ParticleEmitter Emitter, float Initial)> emitters = [];
    private float scale = 1;

    protected override void OnStarted()
    {
        var found = new List<ParticleEmitter>();
        Object.GetComponentsInChildren(found, includeInactive: true);
        emitters.AddRange(found.Select(static emitter => (emitter, emitter.SizeMultiplier)));
    }

    protected override void OnFrame()
    {
        if (Transform.LocalScale.X is var now && now != scale)
        {
            scale = now;
            emitters.ForEach(entry => entry.Emitter.SizeMultiplier = entry.Initial * now);
        }
    }
}
