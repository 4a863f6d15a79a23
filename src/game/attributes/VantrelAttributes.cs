/*
 * Gives numeric attribute ids a value type; the nullable ones let a reader tell "not set" from
 * zero.
 */
using vrk.core.attributes;

namespace vantrel.attributes;

/// <summary>The attributes of the game.</summary>
public static class VantrelAttributes
{
    public static readonly AttributeDefinition<int?> Armor = new(400280);
    public static readonly AttributeDefinition<object> DeathInfoAttr = new(400070);
    public static readonly AttributeDefinition<int?> Health = new(400020);
}
