using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something attacks.</summary>
public sealed class AttackEffect : EffectMessage
{
    [JsonName("attackerID")]
    public EntityID? AttackerID { get; set; }

    [JsonName("defenderID")]
    public EntityID? DefenderID { get; set; }

    /// <summary>The name of a <see cref="vantrel.cards.CombatEffectType"/>; empty for a plain one.</summary>
    [JsonName("effectType")]
    public string? EffectType { get; set; }
}
