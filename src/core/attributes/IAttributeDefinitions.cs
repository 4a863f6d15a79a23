namespace vrk.core.attributes;

/// <summary>A table of attribute definitions. Walking it gives each once, in the order in which the table was written.</summary>
public interface IAttributeDefinitions : IEnumerable<AttributeDefinition>
{
    /// <summary>Null for an unknown key.</summary>
    AttributeDefinition? this[int key] { get; }

    /// <summary>The type of an attribute's values. An unknown key is logged, and gives the type of everything.</summary>
    Type GetAttributeType(int key);
}
