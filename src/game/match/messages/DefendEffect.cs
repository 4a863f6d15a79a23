using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something blocks an attacker.</summary>
public sealed class DefendEffect : EffectMessage
{
    [JsonName("defenderID")]
    public EntityID? DefenderID { get; set; }

    [JsonName("attackerID")]
    public EntityID? AttackerID { get; set; }

    /// <summary>The name of a <see cref="vantrel.cards.CombatEffectType"/>; empty for a plain one.</summary>
    [JsonName("effectType")]
    public string? EffectType { get; set; }
}
