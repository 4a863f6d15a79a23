using vrk.engine.animation;

namespace vantrel.match.totems;

/// <summary>A place that answers each poke anew.</summary>
public sealed class ActionOnServerTotemPoke : TotemSpot
{
    /// <summary>The trigger of the nearest animator. Particles play as well, if there are any.</summary>
    [Authored]
    private string tickleSpot = "Tickle";

    protected override string spot => tickleSpot;

    public void SendTickleEffect() => send(tickleSpot);

    public override void Play()
    {
        if (Object.GetComponentInParents<Animator>() is var animator && animator.Exists())
        {
            animator.SetTrigger(tickleSpot);
        }

        if (Object.GetComponentInParents<ParticleEmitter>() is var particles && particles.Exists())
        {
            particles.Play();
        }
    }
}
