using vantrel.match.effects.amounts;
using vantrel.match.messages;
using vantrel.match.sound;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects.targeted;

/// <summary>
/// What is seen of an ability between who uses it and one of its targets. Something shows at the source, flies to the target and
/// waits there; when the ability happens, something hits the target. Each of them may be missing. Whoever waits asks once per frame.
/// </summary>
public sealed class TargetedEffect(
    DataComposition source,
    DataComposition target,
    AbilityStackEffects? names,
    AbilitySoundFXValues? soundFX,
    IReadOnlyDictionary<EntityID, List<BaseAttribute>>? targetAmounts = null)
{
    public DataComposition Source => source;

    public DataComposition Target => target;

    /// <summary>What shows at the source, by name.</summary>
    public string SourceType { get; } = names?.CastEffect ?? "";

    /// <summary>What flies.</summary>
    public string PendingType { get; } = names?.ProjectileEffect ?? "";

    /// <summary>What hits.</summary>
    public string HitType { get; } = names?.ResolveEffect ?? "";

    public AbilitySoundFXValues? SoundFX => soundFX;

    /// <summary>What happens to the source itself, to be shown there; null for nothing.</summary>
    public DataComposition? AdditionalSourceData { get; } = amountsOf(source, targetAmounts);

    /// <summary>What will happen to the target, to be shown on what flies there.</summary>
    public DataComposition? AdditionalTargetData { get; } = amountsOf(target, targetAmounts);

    /// <summary>Its pieces, once it was created.</summary>
    public EffectInstance? Instance { get; internal set; }

    /// <summary>Whether there is anything to see.</summary>
    public bool HasEffect => SourceType.Length + PendingType.Length + HitType.Length > 0;

    /// <summary>Until what flies has reached the target.</summary>
    public bool InFlight => Instance is { } pieces && (pieces.Projectile.InFlight || pieces.Source.Blocking);

    /// <summary>Whether the target was hit, and the match can go on.</summary>
    public bool Resolved => Instance is { Hit.Blocking: false };

    /// <summary>Whether there is a hit to wait for.</summary>
    public bool Blocking => HasEffect && Instance is { Hit.Blocking: true };

    /// <summary>Until the last of the hit is gone.</summary>
    public bool Alive => HasEffect && Instance is { Hit.Complete: false };

    private static DataComposition? amountsOf(DataComposition of, IReadOnlyDictionary<EntityID, List<BaseAttribute>>? amounts) =>
        amounts is not null && of.TryGetOne(out EntityComponent? entity) && amounts.TryGetValue(entity.EntityID, out var known)
            ? new DataComposition(known.ConvertAll(EffectAttributeComponentFactory.GetComponent))
            : null;
}
