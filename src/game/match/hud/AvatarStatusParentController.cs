/*
 * Supplies the flags for protection and hindrance to the base class, three from the player's
 * statuses and one from the keyword list.
 */
using vantrel.cards.archetypes;

namespace vantrel.match.hud;

/// <summary>Says what protects a player, or hinders them.</summary>
public sealed class AvatarStatusParentController : AvatarStatusController
{
    protected override (string Name, Func<bool> Applies)[] AnimParams =>
    [
        ("HasAegis", () => hasStatus("Aegis")),
        ("HasRegen", () => hasStatus("BattleSkillF")),
        ("IsStunned", () => hasStatus("Stunned")),
        ("HasDoubleDamage", () => Model!.GetAttribute(VantrelAttributes.KeywordList).Value?.Contains("DoubleDamage") == true),
    ];

    /// <summary>
    /// Double damage is read from the keywords, not the statuses, so their version has to count
    /// here as well.
    /// </summary>
    protected override ulong version => base.version + Model!.GetAttribute(VantrelAttributes.KeywordList).Version;
}
