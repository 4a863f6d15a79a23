using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.totems;

/// <summary>Has the <see cref="ArchetypeObject"/> on its object say what one attribute of something in a match names.</summary>
public sealed class EntityArchetypeAttribute : Subscriber<EntityComponent>
{
    /// <summary>The attribute's key.</summary>
    [Authored]
    private int attributeName;

    private Attribute<ArchetypeID>? attribute;
    private ulong attrVersion;

    protected override void modelChanged()
    {
        attribute = Model!.GetAttribute(attributeName) as Attribute<ArchetypeID>;
        attrVersion = 0;

        if (attribute is null)
        {
            Log.Warning($"Attribute {attributeName} is not an archetype attribute");
        }
    }

    protected override void update()
    {
        if (attribute is not null && attribute.Version != attrVersion)
        {
            attrVersion = attribute.Version;
            this.GetComponentOrThrow<ArchetypeObject>().ID = attribute.Value;
        }
    }
}
