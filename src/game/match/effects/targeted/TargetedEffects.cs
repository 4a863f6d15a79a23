using vantrel.match.messages;
using vantrel.match.sound;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects.targeted;

/// <summary>
/// Shows abilities. Whoever shows one creates its effect, waits until it is no longer <see cref="TargetedEffect.InFlight"/>, resolves
/// it and waits until it is <see cref="TargetedEffect.Resolved"/>.
/// </summary>
public sealed class TargetedEffects : Component
{
    [Authored]
    private TargetEffectRequester effects = null!;

    public static TargetedEffects Find() => Finder.FindOrThrow<TargetedEffects>();

    /// <summary>Begins an effect, with what shows at the source and then flies.</summary>
    /// <param name="source">Who uses the ability.</param>
    /// <param name="target">At whom it is aimed.</param>
    /// <param name="names">What is seen; null for nothing.</param>
    /// <param name="soundFx">What is heard.</param>
    /// <param name="targetAmounts">What happens to whom, as far as that is to be read before.</param>
    public TargetedEffect CreateEffect(
        DataComposition source,
        DataComposition target,
        AbilityStackEffects? names,
        AbilitySoundFXValues? soundFx = null,
        IReadOnlyDictionary<EntityID, List<BaseAttribute>>? targetAmounts = null)
    {
        var effect = new TargetedEffect(source, target, names, soundFx, targetAmounts);
        effects.CreateEffect(effect);
        return effect;
    }

    /// <summary>The ability happens: what waits at the target goes, and the hit comes.</summary>
    public void ResolveEffect(TargetedEffect effect) => effects.ResolveEffect(effect);

    /// <summary>Takes an effect away at once.</summary>
    public void Terminate(TargetedEffect effect) => effects.TerminateEffect(effect);

    /// <summary>Takes away only what flies or waits at the target.</summary>
    public void TerminateProjectile(TargetedEffect effect) => effects.TerminateEffectProjectile(effect);

    public void RemoveAll() => effects.RemoveAll();
}
