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

    private (int, ulong) shown = (-1, 0);

    /// <summary>Of how many how many burn.</summary>
    public static (int Lit, int All) Of(AdvancedCampaignNodeData campaign)
    {
        var lamps = campaign.AllNodes.Where(static node => node.GetOne<NodeData>().SolitaireID is not null).ToArray();
        return (lamps.Count(static node => node.GetOne<IsCompleteData>().IsComplete), lamps.Length);
    }

    protected override void modelChanged() => shown = (-1, 0);

    protected override void update()
    {
        base.update();

        if (Model is not null && Of(Model) is var (lit, all) && shown != (lit, L.Version))
        {
            shown = (lit, L.Version);
            label.Value = L.LT(key, lit.ToString(CultureInfo.CurrentCulture), all.ToString(CultureInfo.CurrentCulture));
        }
    }
}
