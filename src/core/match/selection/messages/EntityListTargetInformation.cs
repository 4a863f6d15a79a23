namespace vrk.core.match.selection.messages;

/// <summary>The player chooses entities.</summary>
public class EntityListTargetInformation : TargetInformation
{
    [JsonName("validTargets")]
    public EntityID[] ValidTargets { get; set; } = [];

    /// <summary>The most that can be chosen; -1 for any number.</summary>
    [JsonName("numberToSelect")]
    public int NumberToSelect { get; set; }

    /// <summary>Whether the player has to choose any.</summary>
    [JsonName("forced")]
    public bool Forced { get; set; }

    /// <summary>-1 for as many as <see cref="NumberToSelect"/>, or all there are.</summary>
    [JsonName("minimumToSelect")]
    public int MinimumToSelect { get; set; }

    [JsonName("hintTargetMap")]
    public Dictionary<TargetStrength, EntityID[]> HintTargetMap { get; set; } = [];

    /// <summary>How good a target is. The first strength that names it counts.</summary>
    public TargetStrength StrengthOf(EntityID entity)
    {
        foreach (var (strength, entities) in HintTargetMap)
        {
            if (Array.IndexOf(entities, entity) >= 0)
            {
                return strength;
            }
        }

        return TargetStrength.Weak;
    }
}
