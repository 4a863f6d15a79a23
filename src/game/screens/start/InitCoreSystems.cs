using System.Collections;
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.commands;
using vrk.core.startup;

namespace vantrel.start;

/// <summary>Fills the registries that messages and data are read with.</summary>
public sealed class InitCoreSystems : Command
{
    protected override IEnumerator execute()
    {
        ReflectionTypeInitializer.Initialize();
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        yield break;
    }
}
