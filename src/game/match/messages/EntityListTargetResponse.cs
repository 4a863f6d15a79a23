using vrk.core.json;
using vrk.core.match;

namespace vantrel.match.messages;

/// <summary>The entities that an ability is aimed at.</summary>
public sealed class EntityListTargetResponse
{
    [JsonName("entityList")]
    public EntityID[] EntityList { get; set; } = [];

    [JsonName("name")]
    public string name { get; set; } = nameof(EntityListTargetResponse);
}
