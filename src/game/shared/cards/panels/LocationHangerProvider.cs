using System.Text;
using vantrel.cards.data;
using vrk.core.archetypes;

namespace vantrel.cards.panels;

/// <summary>Tells which plans of a site in a match are done. What they do stands on the site.</summary>
public sealed class LocationHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (SitePlans.Of(mozTarget) is not { } plans || !mozTarget.TryGetOne(out HangerData? named) || !Finder.TryFind(out Archetypes? archetypes))
        {
            return;
        }

        var text = new StringBuilder("<b>").Append(L.LT("multihanger.header.cardtypea")).Append("</b>");
        var isEmpty = true;

        for (var i = 0; i < named.Archetypes.Length; i++)
        {
            if (archetypes.TryGetArchetype(named.Archetypes[i], out var plan) && plan.TryGetOne(out NameLookup? name))
            {
                text.Append("\n<img=").Append(plans.LampOf(i)).Append("/> ").Append(name.Name);
                isEmpty = false;
            }
        }

        if (!isEmpty)
        {
            explain(hangers, text.ToString(), HangerEntry.Location);
        }
    }
}
