/*
 * Fills the attribute definitions from VantrelAttributes as the test assembly's module is
 * initialized, so no test has to call Install itself.
 */
using System.Runtime.CompilerServices;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.tests;

internal static class GameAttributes
{
#pragma warning disable CA2255 // Every test finds the table in place, whichever runs first.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Install() => AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
}
