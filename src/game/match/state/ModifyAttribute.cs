using vantrel.cards.archetypes;
using vrk.core.commands;

namespace vantrel.match.state;

/// <summary>Shows that an attribute of something in the match has changed.</summary>
public abstract class ModifyAttribute(int attributeName) : Command
{
    /// <summary>The attribute's key.</summary>
    public int AttributeName { get; } = attributeName;

    public bool IsHealthAttribute => AttributeName == VantrelAttributes.Health.Key;

    public bool IsArmorAttribute => AttributeName == VantrelAttributes.Armor.Key;

    public bool IsDeathInfo => AttributeName == VantrelAttributes.DeathInfoAttr.Key;
}
