using vantrel.server.wire;

namespace vantrel.server.matches.messages;

// What EffectPlayed carries. It has the game's identifier for them.

/// <param name="EffectType">Of an attack that isn't one of units on the enemy player.</param>
internal sealed record AttackEffect(Guid AttackerID, Guid DefenderID, string? EffectType);

internal sealed record ClearAttackEffect(Guid AttackerID, Guid[] DefenderList);

internal sealed record DefendEffect(Guid DefenderID, Guid AttackerID, string? EffectType);

internal sealed record ClearDefendEffect(Guid DefenderID, Guid AttackerID);

/// <summary>Clients choose this fighter, and whom it fights, in the offer that comes next.</summary>
internal sealed record InitialCombatant(Guid Fighter, Guid Opponent);

/// <param name="TargetAmounts">What players can read on each target.</param>
internal sealed record VantrelPushStackDisplay(
    Guid Key,
    Guid EntityID,
    EntityListTargetResponse[] Targets,
    AbilityStackEffects[] StackEffects,
    AbilitySoundFXValues[] SoundEffects,
    Dictionary<Guid, List<GameAttribute>> TargetAmounts);

internal sealed record VantrelRemoveStackDisplay(Guid Key, bool Fizzle);

/// <summary>What is seen of a spell: when it is played, on its way, and when it takes effect.</summary>
internal sealed record AbilityStackEffects(string SourceEffect, string Projection, string Resolution);

/// <summary>What is heard of it in the same moments, by the names of the client's sounds. Nothing where a name is empty.</summary>
internal sealed record AbilitySoundFXValues(string SourceSound, string ProjectileSound, string ResolutionSound);

internal sealed record DamageEffect(Guid EntityID, Guid DamageSource, int DamageDealt);

internal sealed record HealEffect(int Amt, Guid Target);

internal sealed record LifeStealEffect(Guid Source, Guid Target, int Amount);

internal sealed record ShowProgressEffect(Guid Target, int Numerator, int Denominator);

internal sealed record RandomKeywordEffect(Guid Target, string Keyword, string[] Keywords);

internal sealed record WarcryEffect(int Amount);

internal sealed record CreateEffect(Guid Source, Guid CreatedCard);

internal sealed record TriggerInitiatedEffect(Guid EntityID, string EffectName);

internal sealed record PlaymatEffects(PlaymatEffect[] Effects);

internal sealed record PlaymatEffect(
    Guid Source, Guid Target, string SourceEffect, string ProjectileEffect, string TargetEffect, AbilitySoundFXValues SoundEffects);

/// <param name="EntityID">Of the player whose first hand comes.</param>
internal sealed record MulliganEffect(bool SkipMulligan, Guid EntityID);

internal sealed record StartGameEffect(int Num);
