/*
 * Binds an achievement's ID and optional name to read-only attributes, and answers attribute
 * lookups and enumeration by passing them on to those attributes, so that code can treat the goal
 * itself as attribute data.
 */
using vrk.core.attributes;
using vrk.core.ids;

namespace vrk.core.achievements;

/// <summary>A goal of the game: an achievement, or a daily quest.</summary>
public sealed class AchievementComponent(AchievementID achievementID, LocalizableText? name, ReadOnlyAttributes attributes) : AttributeDataComponent
{
    private readonly ReadOnlyAttributes attributes = attributes;

    public AchievementID AchievementID => achievementID;

    public LocalizableText? Name => name;

    public static implicit operator ReadOnlyAttributes?(AchievementComponent? achievement) => achievement?.attributes;

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    /// <summary>
    /// The copy is a new wrapper around the same attributes object, not around a copy of it.
    /// </summary>
    public override DataComponent Clone() => new AchievementComponent(achievementID, name, attributes);
}
