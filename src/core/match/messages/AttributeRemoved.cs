using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>An entity's attribute loses its values.</summary>
public sealed class AttributeRemoved : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    /// <summary>Null if the program doesn't know the attribute.</summary>
    [JsonName("attributeName")]
    public AttributeDefinition? AttributeName { get; set; }
}
