using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>An entity's attribute takes all three values of the one that comes with the message.</summary>
public sealed class AttributeModified : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("attribute")]
    public BaseAttribute? Attribute { get; set; }

    public override string ToString() =>
        $"[AttributeModified] EntityID: {EntityID}, Attribute: {Attribute?.Name}, Value: {Attribute?.ObjectValue}";
}
