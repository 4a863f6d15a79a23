/*
 * MutableAttributes casts what it holds to the type given here, so for each key that type must
 * match the definition in the program's table.
 */
using vrk.core.collection;

namespace vrk.core.attributes;

/// <summary>The attributes that this library itself reads.</summary>
public static class CoreAttributes
{
    public static readonly AttributeDefinition<int?> ClientStorageVersion = new(10497);
    public static readonly AttributeDefinition<LocalizableText> Name = new(10140);
    public static readonly AttributeDefinition<RewardDefinition[]> Rewards = new(10630);
    public static readonly AttributeDefinition<Dictionary<string, int>> SteamPrice = new(10974);
}
