using vrk.core.attributes;
using vrk.core.protobuf;

namespace vrk.core.archetypes;

/// <summary>What is known about one thing of the game, such as a card. It is the first component of the thing's data.</summary>
public class ArchetypeComponent : AttributeDataComponent
{
    private readonly MutableAttributes attributes;
    private Action<ArchetypeComponent>? composer;

    /// <param name="archetypeID">Names the archetype.</param>
    /// <param name="attributes">They become the archetype's own.</param>
    /// <param name="composer">
    /// Makes the data object when somebody first asks for it, and adds the component as its first one. There are thousands of
    /// archetypes, most of which are never shown.
    /// </param>
    public ArchetypeComponent(ArchetypeID archetypeID, MutableAttributes attributes, Action<ArchetypeComponent>? composer = null)
    {
        ArchetypeID = archetypeID;
        this.attributes = attributes;
        this.composer = composer;
    }

    public ArchetypeID ArchetypeID { get; }

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(archetype))]
    public static implicit operator ReadOnlyAttributes?(ArchetypeComponent? archetype) => archetype?.attributes.AsReadOnly;

    /// <summary>Whether the archetype itself has the attribute, even without a value. The shared defaults don't count.</summary>
    public bool HasAttribute(int key) => attributes.HasAttribute(key);

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    /// <summary>Takes over the values of these attributes. The archetype keeps its others.</summary>
    public void UpdateAttributes(ReadOnlyAttributes update) => attributes.UpdateWith(update);

    /// <inheritdoc cref="UpdateAttributes(ReadOnlyAttributes)"/>
    /// <remarks>If the archetype came in this form too, its other attributes are emptied.</remarks>
    public void UpdateAttributes(IReadOnlyCollection<protocol.Attribute> update)
    {
        if (attributes is ProtobufAttributes own)
        {
            own.UpdateWith(update);
        }
        else
        {
            attributes.UpdateWith(update.ToAttributes());
        }
    }

    /// <summary>Empties all attributes.</summary>
    public void Clear() => attributes.Clear();

    /// <summary>Another component over the same attributes, without a data object.</summary>
    public override DataComponent Clone() => new ArchetypeComponent(ArchetypeID, attributes);

    public override string ToString() => $"[{GetType().FullName}: {ArchetypeID}]";

    protected override DataComposition? compose()
    {
        if (composer is not { } make)
        {
            return null;
        }

        composer = null;
        make(this);
        return Composition;
    }
}
