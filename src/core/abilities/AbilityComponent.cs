using vrk.core.attributes;
using vrk.core.match;

namespace vrk.core.abilities;

/// <summary>What is known about an ability that cards can have. It never changes: an update makes a new one.</summary>
public sealed class AbilityComponent(AbilityID abilityID, ReadOnlyAttributes attributes) : AttributeDataComponent
{
    private readonly ReadOnlyAttributes attributes = share(attributes);

    public AbilityID AbilityID => abilityID;

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(ability))]
    public static implicit operator ReadOnlyAttributes?(AbilityComponent? ability) => ability?.attributes;

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    /// <summary>Another component over the same attributes, without a data object.</summary>
    public override DataComponent Clone() => new AbilityComponent(abilityID, attributes);

    /// <summary>Thousands of abilities are asked for much that they don't have, by several threads at once: that must add nothing to them.</summary>
    private static ReadOnlyAttributes share(ReadOnlyAttributes attributes)
    {
        attributes.Source.UseGlobalDefaults = true;
        return attributes;
    }
}
