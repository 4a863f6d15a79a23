/*
 * Opens the prompt for the tiered product whose GUID is set on the button; a click does nothing if
 * that text is no GUID or no archetype is found for it.
 */
using vantrel.prompts;
using vantrel.prompts.offers;
using vrk.core.archetypes;

namespace vantrel.looks.tiers;

/// <summary>For a button that shows something that comes in tiers.</summary>
public sealed class ViewTieredProductButton : Component
{
    [Authored]
    private string tieredProductBaseID = "";

    public void Event_OnClick()
    {
        if (Guid.TryParse(tieredProductBaseID, out var id) && Archetypes.Find().TryGetArchetype(new ArchetypeID(id), out var product))
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new TieredProductPrompt(product.Composition!)));
        }
    }
}
