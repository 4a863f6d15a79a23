using System.Collections;
using vantrel.attributes;
using vrk.core.attributes;
using vrk.core.commands;
using vrk.core.startup;

namespace vantrel.init;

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
