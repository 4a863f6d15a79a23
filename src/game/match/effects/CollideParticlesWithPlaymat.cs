using vrk.engine.animation;

namespace vantrel.match.effects;

/// <summary>Has the particles of its object bounce off the board.</summary>
public sealed class CollideParticlesWithPlaymat : Component
{
    protected override void OnStarted()
    {
        if (Finder.TryFind(out PlaymatParticleColliderTransform? board))
        {
            Object.GetComponent<ParticleEmitter>()!.Floor = board.Transform;
        }
    }
}
