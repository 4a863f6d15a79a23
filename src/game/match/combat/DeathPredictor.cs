using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.services;

namespace vantrel.match.combat;

/// <summary>Keeps cards that are about to die in their places, from the blow to the end of their death.</summary>
public sealed class DeathPredictor : Component
{
    [Authored]
    private RiverStyx styx = null!;

    /// <summary>What isn't seen needs no place.</summary>
    public void PredictDeath(EntityComponent entity)
    {
        var cards = Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);

        if (cards.TryGetValue(entity.Composition!, out var shown))
        {
            styx.AwaitTheFerryman(entity, shown.Transform);
        }
    }

    public void ReconcileDeath(EntityComponent entity) => styx.PayCharon(entity);

    public void ReconcileAll() => styx.CerberusIsAsleep();

    public bool IsWaitingForReconcile(EntityComponent entity) => styx.IsWaitingForFerryman(entity);
}
