using System.Runtime.CompilerServices;
using vrk.core.attributes;

namespace vrk.core.tests.attributes;

/// <summary>The attributes that the tests of this project know, all at once: there is one table for the whole program.</summary>
internal static class TestAttributes
{
    public static readonly AttributeDefinition<int?> Armor = new(7);
    public static readonly AttributeDefinition<string> Image = new(8);
    public static readonly AttributeDefinition<Dictionary<int, int>> AccountSettings = new(10230);

#pragma warning disable CA2255 // Every test finds the table in place, whichever runs first.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Install() => AttributeDefinitions.Initialize(
        new FieldsToAttributeDefinitions([Armor, Image, AccountSettings, CoreAttributes.ClientStorageVersion]));
}
