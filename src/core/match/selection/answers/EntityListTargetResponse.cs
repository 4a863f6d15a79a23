namespace vrk.core.match.selection.answers;

/// <summary>The entities that were chosen, or that an ability is aimed at.</summary>
public sealed class EntityListTargetResponse : TargetResponse
{
    [JsonName("entityList")]
    public EntityID[] EntityList { get; set; } = [];

    [JsonName("name")]
    public string name { get; set; } = nameof(EntityListTargetResponse);
}
