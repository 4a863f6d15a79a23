/*
 * Conditions over the fights shown on the board, each computed afresh from the AttackEffects of
 * AnimationMatchData when Satisfied is called. The two that name a card share isCard, which
 * compares an entity's ArchID attribute with the awaited one.
 */
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.match.guidance.conditions;

/// <summary>Nobody attacks, as far as the player sees.</summary>
public sealed class NoUnitAttacking : ConditionalState
{
    public override bool Satisfied() => !AnimationMatchData.Find().AttackEffects.HasAttackers();
}

/// <summary>A certain card doesn't attack.</summary>
public sealed class NotAttackedWith : ConditionalState
{
    [JsonName("archID")]
    public ArchetypeID? ArchID { get; set; }

    public override bool Satisfied() => !AnimationMatchData.Find().AttackEffects.GetAllAttackers().Any(attacker => isCard(attacker, ArchID));

    /// <summary>
    /// False if there are no entities, the entity isn't found, it has no ArchID, or card is null.
    /// So with a null ArchID both conditions that use this hold whoever fights.
    /// </summary>
    internal static bool isCard(EntityID entity, ArchetypeID? card) =>
        AnimationMatchData.Find().Entities?.Find(entity)?.GetAttribute(VantrelAttributes.ArchID).Value is { } known && known == card;
}

/// <summary>A certain card doesn't block.</summary>
public sealed class NotBlockedWith : ConditionalState
{
    [JsonName("archID")]
    public ArchetypeID? ArchID { get; set; }

    public override bool Satisfied() => !AnimationMatchData.Find().AttackEffects.DefenderPairs.Any(pair => NotAttackedWith.isCard(pair.Defender, ArchID));
}
