/*
 * Tells the client the name and attributes of an entity by its identifier; the text form leaves
 * the attributes out, so a log shows only which entity it was.
 */
using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>The player learns what something is.</summary>
public sealed class EntityIntroduced : GameMessage
{
    [JsonName("attributeMap")]
    public ReadOnlyAttributes? AttributeMap { get; set; }

    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("entityName")]
    public string? EntityName { get; set; }

    public override string ToString() => $"[EntityIntroduced] EntityID: {EntityID}, EntityName: {EntityName}";
}
