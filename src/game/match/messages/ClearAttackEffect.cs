using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something attacks no longer, or not in that way.</summary>
public sealed class ClearAttackEffect : EffectMessage
{
    [JsonName("attackerID")]
    public EntityID? AttackerID { get; set; }

    /// <summary>Whom it attacked, and who blocked it.</summary>
    [JsonName("defenderList")]
    public EntityID[] DefenderList { get; set; } = [];

    /// <summary>The name of a <see cref="vantrel.cards.CombatEffectType"/>; empty for a plain one.</summary>
    [JsonName("effectType")]
    public string? EffectType { get; set; }
}
