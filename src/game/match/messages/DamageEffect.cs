/*
 * Carries a hit from JSON as the entity struck, the source and the amount, which stays 0 if the
 * message leaves it out.
 */
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something is hit.</summary>
public sealed class DamageEffect : EffectMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    /// <summary>Who deals the damage.</summary>
    [JsonName("damageSource")]
    public EntityID? DamageSource { get; set; }

    [JsonName("damageDealt")]
    public int DamageDealt { get; set; }
}
