using vrk.core.ui.space;
using vrk.engine.animation;

namespace vantrel.match.effects.targeted;

/// <summary>The pieces of a <see cref="TargetedEffect"/> in the scene.</summary>
public sealed class EffectInstance(TargetedEffect effect, EffectObject source, Projectile projectile, Hit hit)
{
    private GlobalTransform lastStart = GlobalTransform.IdentityTransform;
    private GlobalTransform? lastDestination;

    public TargetedEffect Effect => effect;

    public EffectObject Source => source;

    /// <summary>Flies as soon as the source lets it go.</summary>
    public Projectile Projectile => projectile;

    /// <summary>What shows at the source once more, just before the hit.</summary>
    public EffectObject? PreHitSource { get; internal set; }

    /// <summary>What flies just before the hit.</summary>
    public Projectile? PreHitProjectile { get; internal set; }

    public Hit Hit => hit;

    public bool Completed => hit.Complete;

    /// <summary>Whether it was ended early.</summary>
    public bool Terminated { get; private set; }

    /// <summary>Gives a piece what it can tell players, if there is any and it can.</summary>
    internal static void Show(DataComposition? data, SceneObject piece)
    {
        if (data is not null && piece.TryGetComponent(out SubscriptionProvider? provider))
        {
            provider.Data = data;
        }
    }

    /// <summary>The ability happens: what was waiting for that goes.</summary>
    public void Resolve()
    {
        projectile.Complete();

        if (source.Object.Exists() && source.Object.TryGetComponent(out Animator? animator))
        {
            animator.SetBool("Resolving", true);
        }
        else
        {
            source.Destroy();
        }
    }

    /// <summary>Takes all of it away at once.</summary>
    public void Terminate()
    {
        Terminated = true;
        source.Destroy();
        PreHitSource?.Destroy();
        projectile.Terminate();
        PreHitProjectile?.Terminate();
        hit.Terminate();
    }

    /// <param name="start">Where the source is.</param>
    /// <param name="destination">Where the target is; null if it is no longer shown, and then its last place counts.</param>
    internal void Position(GlobalTransform start, GlobalTransform? destination)
    {
        (lastStart, lastDestination) = (start, destination ?? lastDestination);
        place(source, start);
        place(PreHitSource, start);
        Fly();

        if (lastDestination is { } end)
        {
            hit.Position(end);
        }
    }

    /// <summary>Lets time pass for what flies.</summary>
    internal void Fly()
    {
        if (lastDestination is { } end)
        {
            projectile.Position(lastStart, end);
            PreHitProjectile?.Position(lastStart, end);
        }
    }

    private static void place(EffectObject? piece, GlobalTransform place)
    {
        if (piece?.Object is var found && found.Exists())
        {
            place.ApplyToTransform(found.Transform);
        }
    }
}
