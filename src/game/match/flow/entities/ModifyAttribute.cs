using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.flow.entities;

/// <summary>An attribute changes. This waits only for other changes of the same thing, and for what has come, gone or moved before.</summary>
[method: MessageCommandConstructor]
public sealed class ModifyAttribute(AttributeModified message) : TemporallyEnforcedCommand(message.EntityID)
{
    public EntityID EntityID => message.EntityID!;

    /// <summary>The attribute's key.</summary>
    public int AttributeName => message.Attribute?.Name ?? 0;

    public object? Value => message.Attribute?.ObjectValue;

    public bool IsHealthAttribute => AttributeName == VantrelAttributes.Health.Key;

    public bool IsArmorAttribute => AttributeName == VantrelAttributes.Armor.Key;

    public bool IsDeathInfo => AttributeName == VantrelAttributes.DeathInfoAttr.Key;

    public override string ToString() => $"ModifyAttribute: {message}";

    protected override void apply()
    {
        // Of one that this program doesn't know there is nothing to be shown.
        if (message.Attribute is { } attribute)
        {
            AnimationMatchData.Find().Entities!.ModifyAttribute(EntityID, attribute);
        }
    }
}
