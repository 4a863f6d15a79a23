namespace vrk.core.attributes;

/// <summary>
/// The table by which the whole program finds attribute definitions. Start-up installs the game's before anything reads
/// attributes by key.
/// </summary>
public static class AttributeDefinitions
{
    public static IAttributeDefinitions Definitions { get; private set; } = new FieldsToAttributeDefinitions([]);

    public static void Initialize(IAttributeDefinitions definitions) => Definitions = definitions;
}
