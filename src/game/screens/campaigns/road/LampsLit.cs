/*
 * Writes into a label how many nodes with a SolitaireID are complete, and how many there are. The
 * text is made anew when the model, the campaigns' version or the texts' version changes.
 */
using System.Globalization;
using vantrel.campaigns.nodes;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>Says how many of a campaign's lamps burn. Story scenes have none.</summary>
public sealed class LampsLit : Subscriber<AdvancedCampaignNodeData>
{
    [Authored]
    private Text label = null!;

    [Authored]
    private string key = "road.lit";

    private AdvancedCampaignProvider campaigns = null!;
    private (ulong Campaigns, ulong Texts)? shown;

    /// <summary>Of how many how many burn.</summary>
    public static (int Lit, int All) Of(AdvancedCampaignNodeData campaign)
    {
        // Nodes without a SolitaireID count in neither number: of 12 nodes with 2 such, and 5 of
        // the rest complete, this gives (5, 10).
        var lamps = campaign.AllNodes.Where(static node => node.GetOne<NodeData>().SolitaireID is not null).ToArray();
        return (lamps.Count(DemoCampaignUtils.IsComplete), lamps.Length);
    }

    protected override void start() => campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();

    /// <summary>
    /// Null equals no pair of versions, so the next update() writes the label again.
    /// </summary>
    protected override void modelChanged() => shown = null;

    protected override void update()
    {
        base.update();

        if (Model is not null && shown != (campaigns.Version, L.Version))
        {
            shown = (campaigns.Version, L.Version);
            var (lit, all) = Of(Model);
            label.Value = L.LT(key, lit.ToString(CultureInfo.CurrentCulture), all.ToString(CultureInfo.CurrentCulture));
        }
    }
}
