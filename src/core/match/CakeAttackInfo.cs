/*
 * Holds plain values that CakeAttackInfoAnalyzer fills in. Its switch repeats the JSON names given
 * here, so a new or renamed property must be changed there too.
 */
using vrk.core.match;

namespace vrk.core.match;

/// <summary>What an attack did to one entity.</summary>
public sealed class CakeAttackInfo
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("damageAmount")]
    public int DamageAmount { get; set; }

    [JsonName("weaknessTriggered")]
    public bool WeaknessTriggered { get; set; }

    [JsonName("resistanceTrigger")]
    public bool ResistanceTrigger { get; set; }

    [JsonName("damageModification")]
    public int DamageModification { get; set; }
}
