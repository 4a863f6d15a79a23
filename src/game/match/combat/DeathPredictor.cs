using System.Collections;
using vantrel.match.effects;
using vantrel.match.sound;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.combat;

/// <summary>Shows cards dying, and keeps them in their places from the blow to the end of their death.</summary>
public sealed class DeathPredictor : Component
{
    [Authored]
    private RiverStyx styx = null!;

    private readonly Dictionary<EntityComponent, StepTask> burning = [];

    /// <summary>Shows how a card dies, with its sound. It dies once, however often that is said.</summary>
    /// <returns>It has ended when the match can go on. The card isn't seen then until it is released.</returns>
    public StepTask BurnOut(EntityComponent entity)
    {
        if (!burning.TryGetValue(entity, out var task))
        {
            burning.Add(entity, task = StartTask(burnOut(entity)));
        }

        return task;
    }

    /// <summary>What isn't seen needs no place.</summary>
    public void PredictDeath(EntityComponent entity)
    {
        var cards = Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);

        if (cards.TryGetValue(entity.Composition!, out var shown))
        {
            styx.AwaitTheFerryman(entity, shown.Transform);
        }
    }

    public void ReconcileDeath(EntityComponent entity)
    {
        burning.Remove(entity);
        styx.PayCharon(entity);
    }

    public void ReconcileAll()
    {
        burning.Clear();
        styx.CerberusIsAsleep();
    }

    public bool IsWaitingForReconcile(EntityComponent entity) => styx.IsWaitingForFerryman(entity);

    private IEnumerator burnOut(EntityComponent entity)
    {
        entity.TryGetOne<SoundPack>()?.PlaySound(SoundPack.OnDeath);
        var cards = Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);
        var deaths = EffectLookup.Get() is var effects && effects.Exists() ? effects.DeathEffectsForEntity(entity, cards) : [];

        while (deaths.Exists(static death => death.Blocking))
        {
            if (!IsWaitingForReconcile(entity) && burning.ContainsKey(entity) && deaths.Exists(static death => death.Hidden))
            {
                PredictDeath(entity);
            }

            yield return null;
        }

        if (!IsWaitingForReconcile(entity) && burning.ContainsKey(entity))
        {
            PredictDeath(entity);
        }

        deaths.ForEach(static death => death.HasReleasedTarget = true);
    }
}
