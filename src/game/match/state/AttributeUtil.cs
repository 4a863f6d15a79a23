using vantrel.cards.archetypes;

namespace vantrel.match.state;

/// <summary>Tells which attribute a change in the match is about.</summary>
public static class AttributeUtil
{
    public static bool IsHealthAttribute(ModifyAttribute command) => command.AttributeName == VantrelAttributes.Health.Key;

    public static bool IsArmorAttribute(ModifyAttribute command) => command.AttributeName == VantrelAttributes.Armor.Key;

    public static bool IsDeathInfo(ModifyAttribute command) => command.AttributeName == VantrelAttributes.DeathInfoAttr.Key;
}
