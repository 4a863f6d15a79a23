/*
 * Uses the same five JSON names as SoundFXValues, so predicates and sounds can be matched by name.
 * A property that nothing sets stays null, so check it before looping.
 */
using vantrel.cards;

namespace vantrel.sound;

/// <summary>When the sounds of a card keep quiet.</summary>
public sealed class SoundFXSuppressionPredicates
{
    [JsonName("ComeIntoPlay")]
    public SourcedAttributePredicate[]? ComeIntoPlay { get; set; }

    [JsonName("OnHit")]
    public SourcedAttributePredicate[]? OnHit { get; set; }

    [JsonName("OnAttack")]
    public SourcedAttributePredicate[]? OnAttack { get; set; }

    [JsonName("OnDeath")]
    public SourcedAttributePredicate[]? OnDeath { get; set; }

    [JsonName("OnDraw")]
    public SourcedAttributePredicate[]? OnDraw { get; set; }
}
