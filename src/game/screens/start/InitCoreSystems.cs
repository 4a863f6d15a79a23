/*
 * Makes three registrations in one go, without waiting a frame: the reflected types, the game's
 * attribute definitions, and a conversion that turns a Guid into a CampaignID.
 */
using System.Collections;
using vantrel.campaigns;
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.startup;

namespace vantrel.start;

/// <summary>Fills the registries that messages and data are read with.</summary>
public sealed class InitCoreSystems : Command
{
    protected override IEnumerator execute()
    {
        ReflectionTypeInitializer.Initialize();
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        TypeConversionUtil.AddGuidToTypedIDConversion(typeof(CampaignID), static id => new CampaignID(id));
        yield break;
    }
}
