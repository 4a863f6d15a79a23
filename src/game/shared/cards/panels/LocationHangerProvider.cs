/*
 * Builds one panel that holds a site's plans as a nested list, each a copy of its archetype with a
 * mark for its state. It adds nothing when the target has no plans or no HangerData, or when no
 * archetype is found.
 */
using vantrel.cards.data;
using vantrel.data;
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.cards.panels;

/// <summary>Lists the plans of a site in a match, and tells which of them are done. The last one is its reward, and stands apart.</summary>
public sealed class LocationHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (SitePlans.Of(mozTarget) is not { } plans || !mozTarget.TryGetOne(out HangerData? named) || !Finder.TryFind(out Archetypes? archetypes))
        {
            return;
        }

        var list = new List<DataComposition>();

        for (var i = 0; i < named.Archetypes.Length; i++)
        {
            if (archetypes.TryGetArchetype(named.Archetypes[i], out var plan))
            {
                // The mark goes on a clone, so the archetype's own composition stays without it.
                // Its index counts skipped plans too.
                var shown = plan.Composition!.Clone();
                shown.Add(new HangerMarkData(plans.LampOf(i)));
                list.Add(shown);
            }
        }

        if (list.Count > 1)
        {
            // With three plans the divider lands at index 2, and its BasicName makes
            // MultiHangerPrefabProvider choose subHeaderPrefab.
            list.Insert(list.Count - 1, new DataComposition(new BasicName(MultiHangerPrefabProvider.LINEBREAK)));
        }

        if (list.Count > 0)
        {
            hangers.Add(new HangerEntry(
                hangerPrefab, new DataComposition(new BasicDescription(L.LT("multihanger.header.cardtypea")), new BasicDataList(list)), HangerEntry.Location));
        }
    }
}
